/*
 * Opens the windows for preparing a cross-server role, for looking at it and for its shop. The two
 * role windows need MakeRole first, which replaces CrossRoleInfo, and the store needs War. The
 * question and spell windows are laid over Window_CrossPrepare, which is therefore opened before
 * them.
 */
using Client;
using Engine;

public static partial class Samples
{
    [Shows("second")]
    public static WindowBase? Window_CrossPromChoose(string? state = null)
    {
        UIRootMgr.Instance!.Open<Window_CrossPrepare>()?.OpenWindow();
        var questions = UIRootMgr.Instance.Open<Window_CrossPromChoose>();
        questions?.OpenWindow(false);
        // Hides the Press of the class inside this method. It counts active objects only, from 0,
        // and ElementAt throws if there are too few.
        void Press(string name, int at = 0) =>
            questions?.Object.Below().Where(o => o.Name == name && o.Active).ElementAt(at).Get<Button>()!.Press();
        // Picks the second answer; "second" then confirms it to move on.
        Press("BgBtn", 1);
        if (state == "second")
            Press("BtnOk");
        return questions;
    }

    public static WindowBase? Window_CrossPrepareSpell()
    {
        UIRootMgr.Instance!.Open<Window_CrossPrepare>()?.OpenWindow();
        return Opened<Window_CrossPrepareSpell>(window => window.OpenWindow(1));
    }

    static void MakeRole() =>
        PlayerPrefsBridge.Instance.CrossAccessor.CrossRoleInfo = new()
        {
            BaseHeroID = 1201340023, // the hero of the answers 2 and 3
            SpellList = [.. SpellBook.Worn().Select(spell => spell.Idx)],
            SoulBodyList = [.. Table<SoulBody>.Rows.Keys.Take(3)],
            PetList = [.. Table<Pet>.Rows.Keys.Take(2)],
            Rule = [.. Table<Rule>.Rows.Keys.Take(2)],
            SavePlayerLevel = 57,
        };

    public static WindowBase? Window_CrossRoleInfo()
    {
        MakeRole();
        return Opened<Window_CrossRoleInfo>(window => window.OpenWindow());
    }

    public static WindowBase? Window_CrossAssem()
    {
        MakeRole();
        return Opened<Window_CrossAssem>(window => window.OpenWindow());
    }

    public static WindowBase? WindowBig_CrossStore()
    {
        War();
        return Opened<WindowBig_CrossStore>(window => window.OpenWindow(), CloseUIEvent.CloseAll);
    }

    public static WindowBase? Window_CrossShop() => WindowBig_CrossStore();
}
