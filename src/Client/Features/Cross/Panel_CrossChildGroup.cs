using Engine;

namespace Client;

/// <summary>The six children who fight for the player in the knockout.</summary>
public sealed class Panel_CrossChildGroup : SmallViewObj
{
    public UIViewBase Child0;
    public UIViewBase Child1;
    public UIViewBase Child2;
    public UIViewBase Child3;
    public UIViewBase Child4;
    public UIViewBase Child5;
    public SceneObject TextNull;
    public SceneObject Group;

    public sealed class ChildObj : SmallViewObj
    {
        public Text TextName;
        public Image IconHead;
        public TextButton BtnSet;
    }

    ChildObj[] mChildObjList = [];

    public override void Init(UIViewBase view)
    {
        base.Init(view);
        mChildObjList =
        [
            Child0.Bind<ChildObj>(),
            Child1.Bind<ChildObj>(),
            Child2.Bind<ChildObj>(),
            Child3.Bind<ChildObj>(),
            Child4.Bind<ChildObj>(),
            Child5.Bind<ChildObj>(),
        ];
    }

    public void InitChildGroup()
    {
        var children = State.CrossChildAccessor;
        var isIn = children.MyKnockoutScore >= 0;
        TextNull.SetActive(!isIn);
        Group.SetActive(isIn);
        foreach (var (pos, view) in mChildObjList.Index())
        {
            var id = children.ChildTeamDic.GetValueOrDefault(pos)?.Id ?? 0;
            var child = Table<Child>.Get(id);
            view.TextName.Value = id <= 0 ? "未配置" : child?.Name ?? "获取失败";
            view.IconHead.Sprite = child?.Head ?? "";
            view.BtnSet.TextBtn!.Value = id > 0 ? "更换" : "上阵";
            view.BtnSet.SetOnAduioClick(() => Root.Open<Window_CrossChildExpeditionList>()?.OpenWindow(pos));
        }
    }
}
