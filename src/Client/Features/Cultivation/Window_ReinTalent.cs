/*
 * Lists the talents by layer, shows the price and effect of the chosen one, and lets the player
 * learn talents or reset them all. OpenWindow runs Init, which clears the old choice and makes the
 * layer groups, and then FreshTalents, which fills them. Learning and resetting go to the server,
 * and the reply calls FreshTalents again with the choice kept. The chosen talent is held as an
 * index together with its row, and the two change together.
 */
using Engine;

namespace Client;

/// <summary>Talents for both lives, layer by layer.</summary>
public sealed class Window_ReinTalent : WindowBase
{
    public sealed class ViewObj(UIViewBase view) : BoundControls(view)
    {
        public ScrollView ScrollView;
        public SceneObject Part_RebirthTalentGroup;
        public Text TextTitle;
        public Text TextDesc;
        public Text TextPoint;
        public TextButton BtnReset;
    }

    public sealed class GroupObj : SmallViewObj
    {
        public Text TextTitle;
        public SceneNode RootItem;
        public SceneObject Part_ItemRebirthTalent;
        /// <summary>
        /// The rows of this layer. The list lives on the group so that filling one layer does not
        /// touch the rows of another.
        /// </summary>
        public readonly List<TalentObj> Talents = [];
    }

    public sealed class TalentObj : SmallViewObj
    {
        public Button BtnItem;
        public Button BtnAdd;
        public Text TextName;
        public Text TextNum;
    }

    ViewObj mViewObj => field ??= new(mViewBase);
    readonly List<GroupObj> mGroups = [];
    int mCurSelectIdx;
    TalentObj? mCurSelectItem;
    static ReinAccessor Rein => State.ReinAccessor;

    public void OpenWindow()
    {
        OpenWin();
        Init();
        FreshTalents(true);
    }

    void Init()
    {
        // A chosen row has its button switched off, so the one left from the last opening must be
        // switched on before it is forgotten. The null set below is also what lets
        // FreshTalents(true) choose the first talent.
        mCurSelectItem?.BtnItem.Interactable = true;
        mCurSelectIdx = 0;
        mCurSelectItem = null;
        mViewObj.BtnReset.SetOnAduioClick(BtnEvt_ResetReinTalent);
        // Makes one group for each layer. FreshTalents indexes mGroups up to the same constant, so
        // this has to come first.
        TAppUtility.Instance.AddViewInstantiate(
            mGroups,
            mViewObj.Part_RebirthTalentGroup,
            mViewObj.ScrollView.Content!.Node,
            GameConstUtils.max_rein_talent_layer
        );
        mViewObj.ScrollView.Position = new(0, 1);
    }

    /// <param name="reset">chooses the first talent</param>
    public void FreshTalents(bool reset)
    {
        // Free points before the slash, free and spent together after it: 5 free and 20 spent give
        // "5/25".
        mViewObj.TextPoint.Value = $"轮回点：{Rein.ReinPoint}/{Rein.ReinPoint + Rein.ReinConsume}";
        mViewObj.BtnReset.Enable(Rein.ReinConsume > 0);
        var taken = Rein.GetMuteIdxs();
        for (var layer = 0; layer < GameConstUtils.max_rein_talent_layer; layer++)
        {
            var group = mGroups[layer];
            group.TextTitle.Value = $"{TUtility.GetRankNumStrLower(layer + 1)}\r\n层";
            Fill(
                group.Talents,
                group.Part_ItemRebirthTalent,
                group.RootItem,
                ReinTalent.ReinTalentFetcher.GetReinTalentsByLayer(layer, false),
                (row, talent) =>
                {
                    // The length of Rein is the number of levels, so a talent at level 2 of 5
                    // reads "(2/5)". The add button is shown only when GetTalentCanLearn agrees,
                    // given the points spent, the level, the free points and the indexes fetched
                    // above.
                    var level = Rein.GetReinTalent(talent.Idx);
                    row.TextName.Value = talent.Name;
                    row.TextNum.Value = $"({level}/{talent.Rein.Length})";
                    row.BtnAdd.Object.SetActive(talent.GetTalentCanLearn(Rein.ReinConsume, level, Rein.ReinPoint, taken));
                    row.BtnAdd.SetOnAduioClick(() => BtnEvt_LearnTalent(talent.Idx));
                    row.BtnItem.SetOnClick(() => BtnEvt_SelectTalent(talent.Idx, row));
                    // True for the first row of layer 0 only, since the assignment below makes the
                    // null test fail for the rows after it.
                    if (reset && layer == 0 && mCurSelectItem == null)
                    {
                        mCurSelectIdx = talent.Idx;
                        mCurSelectItem = row;
                    }
                }
            );
        }
        // Choosing the same talent again rewrites its title and description, which depend on the
        // level and are out of date after learning or a reset. If layer 0 has no talents, nothing
        // is chosen and this is skipped.
        if (mCurSelectItem != null)
            BtnEvt_SelectTalent(mCurSelectIdx, mCurSelectItem);
    }

    public void BtnEvt_SelectTalent(int idx, TalentObj obj)
    {
        // The old row is switched on before the new one is switched off. In the other order,
        // choosing the same row twice would leave it looking free.
        mCurSelectItem?.BtnItem.Interactable = true;
        mCurSelectIdx = idx;
        mCurSelectItem = obj;
        obj.BtnItem.Interactable = false; // looks chosen
        if (Table<ReinTalent>.Get(idx) is not { } talent)
            return;
        // An index into the per-level arrays. With five levels, a talent at level 2 gives 2, the
        // entry for the third level; at level 5 the result is held at 4, so the title repeats the
        // last price instead of running past the end.
        var next = Next(talent);
        mViewObj.TextTitle.Value =
            $"{talent.Name}(升级消耗：{talent.Rein[next]}轮回点，{TUtility.GetLargerNumStr(talent.Potential[next])}潜能。需累计消耗轮回点：{talent.Need})";
        // A book spell goes before an ordinary spell. An array too short for this level yields 0,
        // which falls through to the next case and at last to an empty text.
        mViewObj.TextDesc.Value =
            talent.BookSpell.ElementAtOrDefault(next) is > 0 and var book ? Table<BookSpell>.Get(book)?.Desc ?? ""
            : talent.Spell.ElementAtOrDefault(next) is > 0 and var spell ? Table<Spell>.Get(spell)?.Desc ?? ""
            : "";
    }

    /// <summary>The level that comes next, or the highest.</summary>
    static int Next(ReinTalent talent) => Math.Min(talent.Rein.Length - 1, Rein.GetReinTalent(talent.Idx));

    public void BtnEvt_LearnTalent(int idx)
    {
        if (Table<ReinTalent>.Get(idx) is not { } talent)
            return;
        // Only potential is checked here; the reincarnation points have already decided whether
        // the add button is shown. The refresh waits for the reply and passes false, so the talent
        // just learned stays chosen.
        if (CanPay(WealthType.Potentail, talent.Potential.ElementAtOrDefault(Next(talent))))
            Ask<S2C_ReinTalentLevelUp>(MessageBridge.Instance.C2S_ReinTalentLevelUp(idx), _ => FreshTalents(false));
    }

    public void BtnEvt_ResetReinTalent() =>
        Root.MessageBox.ShowInfo_HaveCancel($"是否花费{GameConstUtils.rein_reset_consume_diamond}仙玉重置天赋？", () =>
            Ask<S2C_ReinTalentReset>(MessageBridge.Instance.C2S_ReinTalentReset(), _ => FreshTalents(false))
        );
}
