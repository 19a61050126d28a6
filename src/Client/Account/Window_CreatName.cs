/*
 * Checks a typed role name and asks the server to set it. The checks run from the simplest to the
 * dearest: empty, too long, wrong characters, banned words. Only a name that passes them is sent,
 * and Named closes the window once the server has accepted it.
 */
using System.Text.RegularExpressions;
using Engine;

namespace Client;

/// <summary>Gives a role its first name or another one.</summary>
public sealed partial class Window_CreatName : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public InputField NameInput;
        public TextButton BtnOk;
        public TextButton BtnCancel;
    }

    const int LongestName = 6;

    /// <summary>
    /// The anchors hold the whole name to the listed characters. Unlike $, \z also refuses a line
    /// break at the end.
    /// </summary>
    [GeneratedRegex(@"\A[\u4E00-\u9FA5A-Za-z0-9]+\z")]
    private static partial Regex Letters();

    ViewObj mViewObj => field ??= new(mViewBase);
    bool mIsChangeName;
    string[]? mIllegalStrArry;

    /// <param name="isChangeName">the role has a name, and an item is used up for the new one</param>
    public void OpenWindow(bool isChangeName)
    {
        OpenWin();
        mIsChangeName = isChangeName;
        mViewObj.NameInput.Value = "";
        mViewObj.BtnOk.SetOnAduioClick(BtnEvt_CreatName);
        mViewObj.NameInput.Submitted.SetListener(BtnEvt_CreatName);
        mViewObj.BtnCancel.SetOnAduioClick(CloseWindow);
    }

    void BtnEvt_CreatName()
    {
        var name = mViewObj.NameInput.Value;
        var box = Root.MessageBox;
        if (name == "")
        {
            box.ShowInfo_OnlyOk("请输入想要创建的名称", Color.Red);
            return;
        }
        if (name.Length > LongestName)
        {
            box.ShowInfo_OnlyOk("输入名称过长", Color.Red);
            return;
        }
        // The banned words are searched only when the characters are right, so the list is not
        // loaded before the first well-formed name.
        if ((!Letters().IsMatch(name) || IsIllegal(name)) && Refuse(ServerStatusCode.HERO_WARN_MING_ZI_FEI_FA))
            return;
        Ask<S2C_SetPlayerName>(MessageBridge.Instance.C2S_SetPlayerName(name, mIsChangeName), Named);
    }

    bool IsIllegal(string name)
    {
        mIllegalStrArry ??= ChatTools.LoadBannedWords();
        // Finds the first banned word that occurs anywhere in the name, not just as the whole of
        // it. An empty entry would match every name, so the list must hold none.
        if (Array.Find(mIllegalStrArry, name.Contains) is not { } found)
            return false;
        TDebug.LogFormat("检测到非法字符：{0}", found);
        return true;
    }

    void Named(S2C_SetPlayerName _)
    {
        Tell(mIsChangeName ? "改名成功" : "名称创建成功");
        CloseWindow();
        // A rename uses up an item, so an open inventory has to be drawn again.
        if (mIsChangeName)
            Root.GetOpenWindow<Window_ItemInventory>()?.FreshItemInventory();
    }
}
