/*
 * Shows the six places of the knockout team, or a notice instead when the player's knockout score
 * is negative. InitChildGroup redraws it all, and each button opens the list of children for its
 * own place.
 */
using Engine;

namespace Client;

/// <summary>The six children who fight for the player in the knockout.</summary>
public sealed class Panel_CrossChildGroup : SmallViewObj
{
    public ChildObj Child0;
    public ChildObj Child1;
    public ChildObj Child2;
    public ChildObj Child3;
    public ChildObj Child4;
    public ChildObj Child5;
    public SceneObject TextNull;
    public SceneObject Group;
    /// <summary>
    /// The order is the rule: the index in this array is the key in ChildTeamDic and the place
    /// handed to the list window.
    /// </summary>
    ChildObj[] Children => [Child0, Child1, Child2, Child3, Child4, Child5];

    public sealed class ChildObj : SmallViewObj
    {
        public Text TextName;
        public Image IconHead;
        public TextButton BtnSet;
    }

    public void InitChildGroup()
    {
        var children = State.CrossChildAccessor;
        var isIn = children.MyKnockoutScore >= 0;
        TextNull.SetActive(!isIn);
        Group.SetActive(isIn);
        foreach (var (pos, view) in Children.Index())
        {
            // An empty place becomes id 0 and reads as not set; a positive id without a table row
            // reads as failed, yet its button still offers a change.
            var id = children.ChildTeamDic.GetValueOrDefault(pos)?.Id ?? 0;
            var child = Table<Child>.Get(id);
            view.TextName.Value = id <= 0 ? "未配置" : child?.Name ?? "获取失败";
            view.IconHead.Sprite = child?.Head ?? "";
            view.BtnSet.TextBtn!.Value = id > 0 ? "更换" : "上阵";
            view.BtnSet.SetOnAduioClick(() => Root.Open<Window_CrossChildExpeditionList>()?.OpenWindow(pos));
        }
    }
}
