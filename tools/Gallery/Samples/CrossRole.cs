using Client;
using Engine;

public static partial class Samples
{
    [Shows("second")] public static WindowBase? Window_CrossPromChoose(string? state = null)
    {
        UIRootMgr.Instance!.Open<Window_CrossPrepare>()?.OpenWindow();
        var questions = UIRootMgr.Instance.Open<Window_CrossPromChoose>();
        questions?.OpenWindow(false);
        void Press(string name, int at = 0) => questions?.Object.Below().Where(o => o.Name == name && o.Active).ElementAt(at).Get<Button>()!.Press();
        Press("BgBtn", 1);
        if (state == "second") Press("BtnOk");
        return questions;
    }

    public static WindowBase? Window_CrossPrepareSpell()
    {
        UIRootMgr.Instance!.Open<Window_CrossPrepare>()?.OpenWindow();
        var spells = UIRootMgr.Instance.Open<Window_CrossPrepareSpell>();
        spells?.OpenWindow(1);
        return spells;
    }
}
