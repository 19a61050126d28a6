/*
 * Lists the soul bodies of one class at a time, chosen by four tabs. OpenWindow wires the tabs and
 * starts with WuXin; InitSoulBodyList loads the chosen class into mSoulBodyList and hands the
 * scroller FreshScrollItem, which fills a row from that list by index.
 */
using Engine;
using ClassType = Shared.SoulBody.ClassType;

namespace Client;

/// <summary>All soul bodies that there are, in four families.</summary>
public sealed class Window_SoulBodyList : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public SceneObject Part_ItemSoulBody;
        public UIScroller Scroller;
        public SceneNode RootItem;
        public Button BtnMask;
        public TextButton BtnTab0;
        public TextButton BtnTab1;
        public TextButton BtnTab2;
        public TextButton BtnTab3;
        internal TextButton[] TabButtonList => [BtnTab0, BtnTab1, BtnTab2, BtnTab3];
    }

    public sealed class SoulBodyObj : ItemIndexObj
    {
        public Text TextItemName;
        public Text TextEffect;
        public Image IconBody;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    List<SoulBody> mSoulBodyList = [];

    public void OpenWindow()
    {
        OpenWin();
        // Button 0 stands for class value 1, so the handlers add 1 and InitSoulBodyList takes it
        // off again to mark the tab.
        foreach (var (i, button) in mViewObj.TabButtonList.Index())
            button.SetOnAduioClick(() => InitSoulBodyList((ClassType)(i + 1)));
        mViewObj.BtnMask.SetOnClick(() => CloseWindow(CloseActionType.OpenHide));
        InitSoulBodyList(ClassType.WuXin);
    }

    void InitSoulBodyList(ClassType tab)
    {
        var v = mViewObj;
        TAppUtility.Instance.SelectTabBtn(v.TabButtonList, (int)tab - 1);
        v.Scroller.ResetPostion();
        // Must be replaced before Scroller.Init, because FreshScrollItem looks up its index in
        // this field and the count has to match it.
        mSoulBodyList = SoulBody.SoulBodyFetcher.GetSoulBodyListByCopy(tab);
        v.Scroller.Init(FreshScrollItem, mSoulBodyList.Count);
    }

    void FreshScrollItem(int index)
    {
        var row = mViewObj.Scroller.TakeRow<SoulBodyObj>(mViewObj.RootItem, mViewObj.Part_ItemSoulBody, index);
        var body = mSoulBodyList[index];
        row.IconBody.Sprite = body.Icon;
        row.TextItemName.Value = body.Name;
        row.TextEffect.Value = body.MaxDesc;
    }
}
