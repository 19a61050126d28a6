/*
 * Lists the sects other than the one being visited and leads to their maps. OpenWindow does all
 * the work: it fills the rows, marks the player's own sect and gives each row a handler that opens
 * Window_SectMap.
 */
using Engine;
using SectType = Shared.Sect.SectType;

namespace Client;

/// <summary>At the gate of a sect: the ways to all others.</summary>
public sealed class Window_VisitOtherSect : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public Button BtnMask;
        public SceneNode SectRoot;
        public SceneObject ItemVisitSect;
    }

    public sealed class SectObj : SmallViewObj
    {
        public Button BtnBg;
        public Image IconSect;
        public Text TextName;
        public SceneObject Mark;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<SectObj> ListSect = [];

    public void OpenWindow(SectType curStaySect)
    {
        var v = mViewObj;
        OpenWin();
        v.BtnMask.SetOnClick(() => CloseWindow(CloseActionType.OpenHide));
        var own = Player.MySect;
        var others = Table<Sect>.Rows.Values.Where(sect => sect.Type != curStaySect).OrderBy(sect => sect.Type).ToList();
        Fill(ListSect, v.ItemVisitSect, v.SectRoot, others, (slot, sect) =>
        {
            Window_SectList.Show(slot.IconSect, sect);
            slot.Mark.SetActive(sect.Type == own);
            slot.TextName.Value = sect.Name;
            // The player's own sect opens on its LimitMap, any other on its FreeMap; the type goes
            // along because Window_SectMap decides by it what members may do.
            slot.BtnBg.SetOnClick(() =>
                Root.Open<Window_SectMap>(CloseUIEvent.CloseCurrent)?.OpenWindow(sect.Type == own ? sect.LimitMap : sect.FreeMap, sect.Type)
            );
        });
    }
}
