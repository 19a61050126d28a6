/*
 * Puts a dot on a scene object and takes it away again. SetBadgeView adds a BadgeTips component to
 * the host on first use, which finds or copies the dot and then shows it; later calls reuse both.
 * Show keeps the dot and the host's tag in step, and SetBadgeViewFalse goes by that tag to tell
 * whether there is anything to hide. CheckIdToBadge, FreshByStatus and ShowNewEffect turn an id, a
 * status or a number into these calls.
 */
using Engine;

namespace Client;

public enum BadgeStatus
{
    NoOpen,
    ShowBadge,
    Normal,
}

/// <summary>The dot itself; hidden at first.</summary>
public sealed class BadgeTipsView : Component
{
    protected override void Created() => Object.SetActive(false);
}

/// <summary>Marks a button or row where something waits for the player. The host's tag says whether it shows.</summary>
public sealed class BadgeTips : Component
{
    public const string BadgeTag = "BadgeTag";
    public const string NormalTag = "Untagged";

    // from the upper right corner of its host
    const int X = -15;
    const int Y = -25;
    BadgeTipsView? mBadge;
    bool mIsOriginExist;

    public static BadgeTips? SetBadgeView(SceneNode? parent, int xOffset = X, int yOffset = Y)
    {
        if (parent == null)
            return null;
        var tips = parent.Object.GetOrAdd<BadgeTips>();
        tips.Init(xOffset, yOffset);
        return tips;
    }

    /// <summary>
    /// Half the host's size is added to the offsets to reach its corner from its middle: a host of
    /// 100 by 60 with the defaults puts the dot at (35, 5).
    /// </summary>
    void Init(int xOffset, int yOffset)
    {
        if (mBadge == null)
        {
            mBadge = Object.Child("Part_Badge")?.Get<BadgeTipsView>();
            // Kept in a field because later calls skip this block but must still know whether they
            // may move the dot.
            mIsOriginExist = mBadge != null;
            mBadge ??= Root.MyViewObj.Part_Badge.Copy(Object).GetOrAdd<BadgeTipsView>();
        }
        // one that the layout holds stays where the layout put it
        if (!mIsOriginExist)
            mBadge.Node.MoveTo(xOffset + Node.Width / 2, yOffset + Node.Height / 2);
        Show(true);
    }

    public void Show(bool isActive)
    {
        mBadge?.Object.SetActive(isActive);
        Object.Tag = isActive ? BadgeTag : NormalTag;
    }

    public void ShowFalse() => Show(false);

    /// <summary>
    /// Clears the tag together with the dot, so a host that is enabled again stays without one
    /// until SetBadgeView is called anew.
    /// </summary>
    protected override void Disabled()
    {
        if (mBadge != null)
            Show(false);
    }

    public static void Show(SceneNode? parent, bool waits)
    {
        if (waits)
            SetBadgeView(parent);
        else
            SetBadgeViewFalse(parent);
    }

    public static void SetBadgeViewFalse(SceneNode? parent)
    {
        // A null parent gives null here, which differs from the tag, so nothing happens.
        if (parent?.Object.Tag == BadgeTag)
            parent.Object.Get<BadgeTips>()?.Show(false);
    }

    public static bool CheckIdToBadge(SceneNode? trans, int curId, IReadOnlyCollection<int> badgeIdList)
    {
        // Hides first, so that a host whose id has left the list does not keep its old dot.
        SetBadgeViewFalse(trans);
        return trans != null && badgeIdList.Contains(curId) && SetBadgeView(trans) != null;
    }

    public static bool CheckIdToBadge(SceneNode? trans, int curId, int badgeId) => CheckIdToBadge(trans, curId, [badgeId]);

    public static void FreshByStatus(SceneNode? parent, BadgeStatus status, bool canSetDisable)
    {
        if (parent == null)
            return;
        if (status == BadgeStatus.NoOpen)
        {
            if (canSetDisable)
                parent.Object.SetActive(false);
            SetBadgeViewFalse(parent);
            return;
        }
        parent.Object.SetActive(true);
        if (status == BadgeStatus.ShowBadge)
            SetBadgeView(parent);
    }

    /// <summary>Something new: 1 shows the host's own sign for it, or else the dot; 0 takes the host away.</summary>
    public static void ShowNewEffect(SceneNode parent, int status)
    {
        var sign = parent.Object.Child("NewEffectRoot");
        // A status other than 0 and 1 leaves the host visible with its sign off.
        sign?.SetActive(status == 1);
        parent.Object.SetActive(status != 0);
        if (status == 1 && sign == null)
            SetBadgeView(parent);
    }

    public static void FreshWindow(WinName winName) => UIRootMgr.Instance?.GetOpenListWindow(winName)?.FreshBadge();
}
