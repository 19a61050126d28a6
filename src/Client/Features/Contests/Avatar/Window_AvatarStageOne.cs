/*
 * Leads the player through the training of an avatar; the state in Develop decides which panel is
 * up. OpenWindow shows the introduction at step 0, and otherwise ShowStep shows the trial, the
 * choice after a trial, or the replacement once the last step is passed. A choice takes two
 * presses: the first place is only held in mChoiceIdx1, and the second sends both to the server.
 * The reply clears the held place and leads on to ShowStep or back to the introduction.
 */
using Engine;

namespace Client;

/// <summary>Cutting an avatar: somebody to learn from in each of nine trials, and what the avatar takes along from it.</summary>
public sealed class Window_AvatarStageOne : AvatarPage
{
    public sealed class ViewObj(UIViewBase view) : NotedView(view)
    {
        public Button BtnExit;
        public Button BtnQA;
        public TextButton BtnTab;
        public TextButton BtnBegin;
        public Text TextRemainNum;
        public Text TextIntroduce;
        public Text TextSpellDesc;
        public Text TextTile;
        public Text TextHint;
        public SceneObject Panel_Challenge;
        public SceneObject Panel_Introduce;
        public SceneObject Part_choiceReward;
        public SceneObject Panel_ChoiceReward;
        public SceneObject Panel_AvatarBtn;
        public SceneObject Panel_Replace;
        public SceneNode RewardRoot;
        protected override Text Words => TextSpellDesc;
    }

    /// <summary>Something that the avatar can learn now.</summary>
    public sealed class Part_choiceReward : SmallViewObj
    {
        public Image IconItem;
        public Text NameText;
        public TextButton BtnAffirm;
        public Button BgBtn;
    }

    /// <summary>
    /// Height of the note that explains a row: FirstRow less RowHeight for each place, so places 0,
    /// 1 and 2 give 350, 230 and 110. They have to match the spacing of the rows in the layout.
    /// </summary>
    const int FirstRow = 350;
    const int RowHeight = 120;

    ViewObj mViewObj => field ??= new(mViewBase);
    /// <summary>
    /// The same rows serve both lists, so whatever one list changes in a row the other has to set
    /// back.
    /// </summary>
    readonly List<Part_choiceReward> mPart_choiceReward = [];

    /// <summary>The place chosen in the first list, once the attributes are on offer.</summary>
    int? mChoiceIdx1;

    static AvatarDevelopAccessor Develop => State.AvatarDevelopAccessor;
    Panel_Challenge Trial => mViewObj.Panel_Challenge.CheckAddComponent<Panel_Challenge>();

    public void OpenWindow()
    {
        OpenWin();
        var v = mViewObj;
        v.BtnTab.TextBtn!.Value = "化身培养";
        v.BtnTab.On = false;
        v.BtnExit.SetOnAduioClick(Leave);
        v.BtnQA.SetOnClick(() => Root.Introduce.ShowIntroduce("desc_avatar_stageone_fun"));
        v.Panel_AvatarBtn.CheckAddComponent<Panel_AvatarBtn>().Init();
        // These may still be up from an earlier opening; the steps below show again what is
        // needed.
        foreach (var panel in (SceneObject[])[v.Panel_ChoiceReward, v.Panel_Replace, v.InfoDesc])
            panel.SetActive(false);
        // A first choice that was never completed is dropped. The server has not heard of it, so
        // the player simply starts again with the first list.
        mChoiceIdx1 = null;
        if (Develop.CurStep == 0)
            InitIntroducePanel();
        else
            ShowStep();
    }

    /// <summary>The trial that the avatar has come to, or the choice between it and the old one.</summary>
    void ShowStep()
    {
        // The introduction is still up when this runs from the reply to the start button.
        mViewObj.Panel_Introduce.SetActive(false);
        // The last step itself is still a trial: with a maximum of 9, step 9 is fought and step 10
        // leads to the replacement.
        if (Develop.CurStep > GameConstUtils.max_avatar_develop_step)
        {
            Trial.ClosePanel();
            mViewObj.Panel_Replace.CheckAddComponent<Panel_Replace>().Init(this);
            return;
        }
        Trial.Init(this);
        // Entries in this list mean that a choice is still open, so closing the window does not
        // lose it: the next opening offers it again.
        if (Develop.FirstRandomList.Count > 0)
            InitChoicePanel();
    }

    // ---- before the first trial

    public void InitIntroducePanel()
    {
        var v = mViewObj;
        v.Panel_ChoiceReward.SetActive(false);
        Trial.ClosePanel();
        v.Panel_Introduce.SetActive(true);
        // An avatar that already has spells has been trained before, so the button offers another
        // training.
        v.BtnBegin.TextBtn!.Value = Avatar.AvatarData.SpellList.Count == 0 ? "开始培养" : "再次培养";
        v.TextIntroduce.Value = LobbyDialogue.GetDescStr("desc_avatar_stageone");
        v.BtnBegin.SetOnAduioClick(() => Ask<S2C_StartAvatarDeveLop>(MessageBridge.Instance.C2S_StartAvatarDeveLop(), _ => ShowStep()));
        FreshTries();
    }

    /// <summary>New ones come at midnight, and none after the last day.</summary>
    void FreshTries()
    {
        // Both ends belong to the period.
        var isTime = Now >= Avatar.DevelopStartTime && Now <= Avatar.DevelopBattleEndTime;
        // The daily limit depends on the VIP state. With a limit of 3 and 3 used, nothing is left
        // and the button goes dead; a negative rest is treated alike.
        var left = VipAddition.MAX_TRAIN_AVATAR_NUM.getValueByVip(Player.IsVip()) - Develop.DevelopNum;
        mViewObj.TextRemainNum.Value =
            !isTime ? "不在活动时间"
            : left > 0 ? $"剩余次数：{left}"
            : "今日次数已用完";
        mViewObj.BtnBegin.Enable(isTime && left > 0);
    }

    /// <summary>
    /// Checks once a second while the window is open, so that the button and the text change when
    /// the period begins or ends without reopening.
    /// </summary>
    protected override void Step()
    {
        if (IsOpened && Clock.EachSecond)
            FreshTries();
    }

    // ---- what a won trial teaches

    /// <summary>A spell or a companion, then an attribute.</summary>
    public void InitChoicePanel()
    {
        // Without a table entry for the step there is nothing to offer, and the panel is left as
        // it was.
        if (Table<AvatarResult>.Get(Develop.CurStep) is not { } trial)
            return;
        var v = mViewObj;
        Root.SetRootInTopLobby(WindowName, v.Panel_ChoiceReward.Node, true);
        v.Panel_ChoiceReward.SetActive(true);
        // No held place means that the first list is still to be answered.
        if (mChoiceIdx1 == null)
            ShowLore(trial);
        else
            ShowAttributes(trial);
    }

    void ShowLore(AvatarResult trial)
    {
        var isPet = trial.Type == AvatarResult.AvatarResultType.Pet;
        mViewObj.TextTile.Value = isPet ? "可选伙伴" : "可选功法";
        mViewObj.TextHint.Value = "只能学一样。点名字看它是什么。";
        // The entries are indexes into the trial's Round, not ids. With [4, 1] the top row shows
        // Round[4] and the next one Round[1].
        Offer(Develop.FirstRandomList, (row, place, index) =>
        {
            var id = trial.Round.ElementAtOrDefault(index);
            // The type of the trial decides which table the id belongs to, so at most one of pet
            // and spell is set; if neither is found, the row stays without icon and name.
            var pet = isPet ? Table<Pet>.Get(id) : null;
            var spell = isPet ? null : Table<Spell>.Get(id);
            // ShowAttributes hides the icon in these same rows, so it has to be switched on again.
            row.IconItem.Object.SetActive(true);
            row.BtnAffirm.TextBtn!.Value = isPet ? "带它" : "学它";
            row.IconItem.Sprite = pet != null ? TUtility.TryGetPetIcon(pet.Type) : spell?.Icon ?? "";
            row.NameText.Value = pet?.ColorName ?? (spell != null ? LSpell.GetSpellColorName(spell) : "");
            row.BgBtn.On = true;
            // Pressing the row only explains the entry; choosing is left to BtnAffirm.
            row.BgBtn.SetOnClick(() =>
                mViewObj.Explain(
                    this,
                    pet != null ? NotedView.SkillsOf(pet) : spell?.Desc ?? "",
                    arrow: -200,
                    at: new(-300, FirstRow - RowHeight * place)
                )
            );
        });
    }

    void ShowAttributes(AvatarResult trial)
    {
        mViewObj.TextTile.Value = "可选属性";
        mViewObj.TextHint.Value = "根底也只能添一分。";
        Offer(Develop.SecondRandomList, (row, _, index) =>
        {
            // Attribute and Value run in parallel: the same index gives the kind and its amount.
            var kind = (PromType)trial.Attribute.ElementAtOrDefault(index);
            var value = trial.Value.ElementAtOrDefault(index);
            row.IconItem.Object.SetActive(false);
            row.BtnAffirm.TextBtn!.Value = "添上";
            row.NameText.Value = $"{TUtility.TryGetAttrTypeStr(kind)}:{TUtility.TryGetValOfAttr(kind, value)}";
            // There is nothing to explain about an attribute, and the row may still carry the
            // handler that ShowLore has set.
            row.BgBtn.On = false;
        });
    }

    /// <param name="show">fills the row in a place with an entry of the trial</param>
    void Offer(List<int> entries, Action<Part_choiceReward, int, int> show)
    {
        TAppUtility.Instance.AddViewInstantiate(mPart_choiceReward, mViewObj.Part_choiceReward, mViewObj.RewardRoot, entries.Count);
        foreach (var (place, index) in entries.Index())
        {
            show(mPart_choiceReward[place], place, index);
            // Hands on the place in the offered list, not the index into the trial, because places
            // are what the server is sent.
            mPart_choiceReward[place].BtnAffirm.SetOnAduioClick(() => BtnEvt_ChoiceReward(place));
        }
    }

    public void BtnEvt_ChoiceReward(int place)
    {
        // Presses during loading are ignored, so that no further choice is taken while an answer
        // is pending.
        if (Root.IsLoading)
            return;
        if (mChoiceIdx1 is not { } first)
        {
            // The first press sends nothing; it is remembered, and the same panel is filled again
            // with the attributes.
            mChoiceIdx1 = place;
            InitChoicePanel();
            return;
        }
        Ask<S2C_AvatarDevelopChoose>(MessageBridge.Instance.C2S_AvatarDevelopChoose(first, place), reply =>
        {
            // Has to be cleared before ShowStep: otherwise the choice after the next trial would
            // open with the attributes and skip the first list.
            mChoiceIdx1 = null;
            mViewObj.Panel_ChoiceReward.SetActive(false);
            // The flag ends the training: the introduction comes back once the message is
            // confirmed. Otherwise ShowStep goes by the new state.
            if (reply.isReplace)
                Root.MessageBox.ShowInfo_OnlyOk(InitIntroducePanel, "完成培养", Color.Black);
            else
                ShowStep();
        });
    }
}
