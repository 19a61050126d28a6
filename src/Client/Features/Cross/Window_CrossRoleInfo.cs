/*
 * Shows the player's realm war fighter as a hero sheet with portrait. Fresh fills it on opening
 * and again with each snapshot of the fighter, so a change made in Window_CrossPromChoose appears
 * here without reopening.
 */
using Engine;

namespace Client;

/// <summary>The player's fighter in the realm war.</summary>
public sealed class Window_CrossRoleInfo : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : HeroSheet(view)
    {
        public Part_NpcTex TexturePlayer;
        public Button BtnChangeProm;
        public Button BtnQA;
    }

    ViewObj mViewObj => field ??= new(mViewBase);

    public void OpenWindow()
    {
        OpenWin();
        Follow(PrefsSnapShotEventType.SnapshotCrossProm, Fresh);
        mViewObj.BtnQA.SetOnAduioClick(() => Root.Introduce.ShowIntroduce("desc_cross_role"));
        // The true makes it a paid change of the present fighter.
        mViewObj.BtnChangeProm.SetOnAduioClick(() => Root.Open<Window_CrossPromChoose>()?.OpenWindow(true));
        Fresh();
    }

    void Fresh()
    {
        mViewObj.TexturePlayer.Init(this, Player.GetCurHeradIconIdx(), Player.Sex, Player.MySect, 0);
        mViewObj.Show(State.CrossAccessor.GetCrossHero());
    }
}
