using Engine;

namespace Client;

/// <summary>
/// The client's copy of the logged-in player. Its reply handlers store what the server's snapshots carry,
/// then raise the event that an open window may have subscribed to.
/// </summary>
public sealed partial class PlayerPrefsBridge
{
    /// <summary>Null until the game client has started.</summary>
    public static PlayerPrefsBridge Instance { get; private set; } = null!;

    /// <summary>The enter-game snapshot has been stored: the state is whole.</summary>
    public bool IsEnterBotFinish;
    public bool IsRuneInventoryInit;
    public bool IsRuneWaterInventoryInit;

    // the window of that resource map is open
    public bool IsInResourcesMap;
    public bool IsInPVPResourcesMap;
    public string CurServerId;
    public int PassPortId;
    public string PlayerPassportAccount = "";
    public string PlayerAccount = "";

    /// <summary>Null until the server has sent it.</summary>
    public List<NetRankBotting.RankItem> FairyMapPlayerList;

    // A snapshot may replace a holder whole: read it through its property each time.
    public GamePlayer PlayerData { get; private set; } = new();
    public GuideAccessor GuideData { get; private set; } = new();
    public MailAccessor MailData { get; private set; } = new();
    public ActivityAccessor ActivityData { get; private set; } = new();
    public BattleRecordAccessor BattleRecordAcc { get; private set; } = new();
    public DungeonMapAccessor DungeonMap { get; private set; } = new();
    public FestivityAccessor FestivityAccessor { get; private set; } = new();
    public TravelAccessor TravelAccessor { get; private set; } = new();
    public ExerciseAccessor ExerciseAccessor { get; private set; } = new();
    public ShopAccessor ShopAccessor { get; private set; } = new();
    public AchievementAccessor AchievementAccessor { get; private set; } = new();
    public PartnerAccessor PartnerAccessor { get; private set; } = new();
    public RaceAccessor RaceAccessor { get; private set; } = new();
    public CareerAccessor CareerAccessor { get; private set; } = new();
    public LevelLimitAccessor LevelLimitAccessor { get; private set; } = new();
    public ChildAccessor ChildAccessor { get; private set; } = new();
    public ChildDevelopAccessor ChildDevelopAccessor { get; private set; } = new();
    public FormatAccessor FormatAccessor { get; private set; } = new();
    public SectNoticeAccessor SectNoticeAccessor { get; private set; } = new();
    public ChatMsgAccessor ChatMsgAccessor { get; private set; } = new();
    public AvatarAccessor AvatarAccessor { get; private set; } = new();
    public AvatarDevelopAccessor AvatarDevelopAccessor { get; private set; } = new();
    public ChildTowerAccessor ChildTowerAccessor { get; private set; } = new();
    public CrossChildAccessor CrossChildAccessor { get; private set; } = new();
    public GodhoodAccessor GodhoodAccessor { get; private set; } = new();
    public CompensateAccessor CompensateAccessor { get; private set; } = new();
    public CrossAccessor CrossAccessor { get; private set; } = new();
    public EndlessAccessor EndlessAccessor { get; private set; } = new();
    public ReinAccessor ReinAccessor { get; private set; } = new();
    public ViceReinAccessor ViceReinAccessor = new();
    public KingRaceAccessor KingRaceAccessor { get; set; } = new();
    public WorldCreatorAccessor WorldCreatorAccessor { get; private set; } = new();
    public CompanionAccessor CompanionAccessor { get; private set; } = new();
    public SageBossAccessor SageBossAccessor { get; private set; } = new();

    // Handed out by queries, not by properties.
    SpellInventoryList mSpellInventory = new();
    InventoryList mItemsInventory = new(InventoryList.InventoryType.Items);
    InventoryList mEquipsInventory = new(InventoryList.InventoryType.Equips);
    InventoryList mPetsInventory = new(InventoryList.InventoryType.Pets);
    InventoryList mRecipesInventory = new(InventoryList.InventoryType.Recipes);
    InventoryList mRuneInventory = new(InventoryList.InventoryType.Rune);
    InventoryList mRuneWaterInventory = new(InventoryList.InventoryType.RuneWater);
    readonly MapEventAccessor mMapEventAccessor = new();
    readonly ProduceAccessor mProduceAccessor = new();

    readonly Dictionary<PrefsSnapShotEventType, Action> mSnapShotHandlers = [];

    // For the lobby. They outlive a state: another life gets a new one below the same lobby.
    /// <summary>Something has changed that everybody sees of the player at home.</summary>
    public static Signal Changed { get; } = new();

    /// <summary>
    /// A change that the player shall read of, and its value: a higher level, a camp that would promote, another sex, a
    /// lower god position.
    /// </summary>
    public static Signal<(PlayerAttribute Kind, int Value)> Told { get; } = new();
    public static Signal<ChatMsg> Said { get; } = new();
    public static Signal<S2C_SnapshotBanner> Announced { get; } = new();

    /// <summary>A new state in place of the old one, which is dropped with its subscriptions.</summary>
    public static PlayerPrefsBridge CreateInstance()
    {
        Instance = new();
        Instance.Init();
        return Instance;
    }

    public void Init()
    {
        IsEnterBotFinish = false;
        RegisterActivities();
        RegisterAttributes();
        RegisterAvatarRace();
        RegisterBattle();
        RegisterChildren();
        RegisterContests();
        RegisterCreatedWorld();
        RegisterCross();
        RegisterCrossChildren();
        RegisterCrossContests();
        RegisterCultivation();
        RegisterEliteRace();
        RegisterEntrance();
        RegisterFormations();
        RegisterHolyLands();
        RegisterInventory();
        RegisterKingRace();
        RegisterLoadout();
        RegisterMaps();
        RegisterPartners();
        RegisterProduction();
        RegisterPulls();
        RegisterRole();
        RegisterSects();
        RegisterSocial();
        RegisterStore();
        RegisterTravel();
    }

    static void Register(NetCode_S code, ServPacketHander handler) => GameClient.Instance.RegisterNetCodeHandler(code, handler);

    /// <summary>The role is immortal: home looks another way.</summary>
    public bool IsEvolute => PlayerData.Level >= GamePlayer.FairyLevel;

    /// <summary>The role plays as the vice reincarnation of a main role.</summary>
    public bool IsViceRein => ViceReinAccessor.MainUid > 0;

    /// <summary>One subscription for each type: the last one counts.</summary>
    public void RegisterSnapShotHandler(PrefsSnapShotEventType type, Action handler) => mSnapShotHandlers[type] = handler;

    /// <summary>Clears the type's subscription, whoever made it.</summary>
    public void RemoveSnapShotHandler(PrefsSnapShotEventType type, Action handler) => mSnapShotHandlers.Remove(type);

    public bool HasSnapShotHandler(PrefsSnapShotEventType type, Action handler) => mSnapShotHandlers.GetValueOrDefault(type) == handler;

    public void OnSnapShotHappend(PrefsSnapShotEventType type) => mSnapShotHandlers.GetValueOrDefault(type)?.Invoke();

    static void AddMissing(List<int> list, IEnumerable<int> ids)
    {
        foreach (var id in ids)
            if (!list.Contains(id))
                list.Add(id);
    }
}
