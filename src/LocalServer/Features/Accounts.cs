/*
 * Keeps accounts with salted password digests, lets people in by password or by a token from an
 * earlier login, and proves phones with codes that serve once. Accounts and codes live in one
 * Registry; the request handlers check what they get, throw a Refusal where it fails, and
 * otherwise change that registry. A login goes through Named, a comparison of digests, and Enter,
 * which hands out a new token that ByToken recognises later. Phone work takes two requests:
 * SendCode returns an order number, and Phone must accept that order with its code before names
 * are given, a password is reset or a phone is bound.
 */
using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Serialization;

namespace LocalServer;

/// <summary>The passport server: who somebody is, before any hero.</summary>
static class Accounts
{
    /// <summary>
    /// An empty Phone means that none is bound. An empty Password lets nobody in: digests have 32
    /// bytes, and FixedTimeEquals is false for unequal lengths.
    /// </summary>
    public sealed class Account
    {
        /// <summary>
        /// Numbered from 1 by Registry.Last; a player points to his account by this number, not by
        /// the name.
        /// </summary>
        public int Id;
        public string Name = "";
        public string Phone = "";
        public byte[] Salt = [];
        public byte[] Password = [];
        public Identity.State Identity;

        /// <summary>The gift for the first phone has been taken.</summary>
        public bool IsPhoneRewarded;

        /// <summary>Digests of what is handed out at a login. They outlive a restart, so the next start needs no password.</summary>
        public List<byte[]> Tokens = [];
    }

    [KeptAs("Accounts.Registry")]
    public sealed class Registry
    {
        /// <summary>
        /// The highest number given so far. It has to be kept with the accounts, or a new one would
        /// share its Id with an old one.
        /// </summary>
        public int Last;
        /// <summary>
        /// By exact name, so names that differ in case are different accounts.
        /// </summary>
        public Dictionary<string, Account> Names = [];

        /// <summary>Codes that would have gone to a phone, by their order. Each serves once.</summary>
        [JsonIgnore]
        public Dictionary<int, (string Phone, string Code)> Codes = [];

        /// <summary>
        /// Left out of the saved JSON together with Codes, so after a restart both begin anew.
        /// </summary>
        [JsonIgnore]
        public int LastCode;
    }

    /// <summary>
    /// A ninth login pushes out the token of the oldest, so at most eight logins of one account
    /// stay valid.
    /// </summary>
    const int KeptTokens = 8;
    /// <summary>
    /// Not stored with the accounts: with another number here, no password digest kept so far would
    /// match any more.
    /// </summary>
    const int HashRounds = 10_000;
    /// <summary>
    /// Orders run from 1 to this and then start over, so a code still unused is overwritten after
    /// 200 newer ones.
    /// </summary>
    const int KeptCodes = 200;
    const int LongestPhone = 20;
    const int FirstPhoneJade = 100;
    const int WrongPhone = 930030010;
    const int WrongCode = 930030011;
    const int OtherPhone = 930030012;

    static byte[] Digest(string password, byte[] salt) =>
        Rfc2898DeriveBytes.Pbkdf2(password, salt, HashRounds, HashAlgorithmName.SHA256, 32);

    /// <summary>
    /// Takes no salt, because ByToken must get the same bytes from the same token without knowing
    /// the account yet.
    /// </summary>
    static byte[] Digest(string token) => SHA256.HashData(Encoding.UTF8.GetBytes(token));

    /// <summary>
    /// Checks the name's form, then the password's, then whether the name is free; a refusal at any
    /// of these leaves the registry as it was.
    /// </summary>
    static Account Register(Server server, string name, string password)
    {
        if (!GameUtils.validateUserName(name))
            throw new Refusal(LOGIN_WARN_ZHANG_HAO_ZHANG_HAO_FEI_FA);
        if (!GameUtils.validatePassword(password))
            throw new Refusal(LOGIN_WARN_ZHANG_HAO_MI_MA_FEI_FA);
        var accounts = server.Of<Registry>();
        var account = new Account { Id = accounts.Last + 1, Name = name };
        if (!accounts.Names.TryAdd(name, account))
            throw new Refusal(LOGIN_WARN_ZHANG_HAO_CHONG_FU_ZHU_CE);
        // Moved on only once the name is in, so a duplicate uses up no number: with Last at 7, a
        // refused name leaves 7 and the next account gets 8.
        accounts.Last++;
        SetPassword(account, password);
        return account;
    }

    /// <summary>
    /// A new salt goes with each new password, and both must change together. Dropping the tokens
    /// ends earlier logins, so each device has to log in again.
    /// </summary>
    static void SetPassword(Account account, string password)
    {
        account.Salt = RandomNumberGenerator.GetBytes(16);
        account.Password = Digest(password, account.Salt);
        account.Tokens.Clear();
    }

    static Account Named(Server server, string name) =>
        server.Of<Registry>().Names.GetValueOrDefault(name) ?? throw new Refusal(LOGIN_WARN_YONG_HU_BU_CUN_ZAI);

    public static Account LogIn(Server server, string name, string password)
    {
        var account = Named(server, name);
        // The given password is digested with the account's own salt; the comparison takes the
        // same time wherever the bytes differ.
        if (!CryptographicOperations.FixedTimeEquals(Digest(password, account.Salt), account.Password))
            throw new Refusal(LOGIN_WARN_MI_MA_CUO_WU);
        return account;
    }

    /// <summary>
    /// Searches the tokens of all accounts and gives null if none fits, as after eight newer logins
    /// or a new password.
    /// </summary>
    public static Account? ByToken(Server server, string given)
    {
        var digest = Digest(given);
        return server
            .Of<Registry>()
            .Names.Values.FirstOrDefault(account => account.Tokens.Exists(token => token.AsSpan().SequenceEqual(digest)));
    }

    [Answers]
    static S2C_PassportRegister Register(Server server, Line line, C2S_RegisterPassport request)
    {
        Register(server, request.UserName, request.Password);
        return new();
    }

    /// <summary>
    /// Makes up both parts: "u" with nine lowercase hex digits, and a password of twelve. The
    /// answer has to carry the password, since only its digest is kept.
    /// </summary>
    [Answers]
    static S2C_FastRegister RegisterFast(Server server, Line line, C2S_FastRegister request)
    {
        var name = "u" + RandomNumberGenerator.GetHexString(9, true);
        var password = RandomNumberGenerator.GetHexString(12, true);
        Register(server, name, password);
        return new() { Username = name, Password = password };
    }

    [Answers]
    static S2C_PassportLogin LogIn(Server server, Line line, C2S_PassportLogin request)
    {
        var account = LogIn(server, request.Username, request.Password);
        EndNotice(account.Phone);
        return Enter(account);
    }

    /// <summary>The account of somebody whom a store knows. It has no password.</summary>
    public static Account OfStore(Server server, string name)
    {
        // Skips the checks that Register makes on name and password. The first call creates the
        // account; later ones find it by the same name.
        var accounts = server.Of<Registry>();
        if (!accounts.Names.TryGetValue(name, out var account))
            accounts.Names[name] = account = new() { Id = ++accounts.Last, Name = name };
        return account;
    }

    /// <summary>
    /// The plain token leaves only in this answer; the account keeps its digest. Tokens stand
    /// oldest first, which is why the surplus one is taken from the front.
    /// </summary>
    public static S2C_PassportLogin Enter(Account account)
    {
        var token = RandomNumberGenerator.GetHexString(32, true);
        account.Tokens.Add(Digest(token));
        if (account.Tokens.Count > KeptTokens)
            account.Tokens.RemoveAt(0);
        return new()
        {
            PassportId = account.Id,
            Token = token,
            Adult = 1,
        };
    }

    [Answers]
    static S2C_PassportVerity Verify(Server server, Line line, C2S_PassportVerity request) =>
        new() { IsSuccess = ByToken(server, request.Token) != null };

    // ---- phones: there are none here, so what one would get stands on the server's console, and in the title of a
    // game that brought the server

    static void Notify(string phone, string text) => MainThread.Post(() => Reminders.Schedule(NoticeOf(phone), 0, text, phone));

    /// <summary>Whoever has that phone has made use of what it got.</summary>
    static void EndNotice(string phone) => MainThread.Post(() => Reminders.Cancel(NoticeOf(phone)));

    /// <summary>A number below 0: the game's own notices have others.</summary>
    static int NoticeOf(string phone) => phone.GetHashCode() | int.MinValue;

    static int SendCode(Server server, string phone)
    {
        // The empty number must fail here: accounts without a phone have an empty one, and BoundTo
        // would list them all.
        if (phone.Length is < 1 or > LongestPhone || !phone.All(char.IsAsciiDigit))
            throw new Refusal(WrongPhone);
        var accounts = server.Of<Registry>();
        // Goes round from 1 to 200: after 199 comes 199 % 200 + 1 = 200, after 200 comes 200 % 200
        // + 1 = 1.
        var order = accounts.LastCode = accounts.LastCode % KeptCodes + 1;
        // The upper bound is exclusive, so codes run from 100000 to 999999 and have six digits.
        accounts.Codes[order] = (phone, RandomNumberGenerator.GetInt32(100_000, 1_000_000).ToString());
        Log.Info($"code for {phone}: {accounts.Codes[order].Code}");
        Notify(phone, $"验证码 {accounts.Codes[order].Code}");
        return order;
    }

    /// <summary>Whose phone the code has proved; with an account, only if that is bound to it.</summary>
    static string Phone(Server server, int order, string code, Account? account = null)
    {
        var codes = server.Of<Registry>().Codes;
        if (!codes.TryGetValue(order, out var sent) || sent.Code != code)
            throw new Refusal(WrongCode);
        // An account without a phone fails here too, since no code is ever sent to an empty
        // number.
        if (account != null && account.Phone != sent.Phone)
            throw new Refusal(OtherPhone);
        // Used up only after both checks, so an order and code that were accepted cannot be
        // accepted again.
        codes.Remove(order);
        EndNotice(sent.Phone);
        return sent.Phone;
    }

    /// <summary>
    /// Several accounts may share one phone, hence a list; it is empty if none has it.
    /// </summary>
    static List<string> BoundTo(Server server, string phone) =>
        [.. server.Of<Registry>().Names.Values.Where(a => a.Phone == phone).Select(a => a.Name)];

    [Answers]
    static S2C_GetSmsCode Code(Server server, Line line, C2S_GetSmsCode request) =>
        new() { SmsOrder = SendCode(server, request.MobilePhone) };

    [Answers]
    static S2C_SmsVerifyPassport Code(Server server, Line line, C2S_SmsVerifyPassport request) =>
        new() { SmsOrder = SendCode(server, request.MobilePhone) };

    [Answers]
    static S2C_AccountForget Find(Server server, Line line, C2S_AccountForget request) =>
        new() { AccountList = BoundTo(server, Phone(server, request.Order, request.PhoneCode)) };

    [Answers]
    static S2C_PassportForget Find(Server server, Line line, C2S_PassportForget request)
    {
        var phone = Phone(server, request.Order, request.PhoneCode);
        // By now the code is used up, so whoever is refused here needs a new one for the next try.
        if (BoundTo(server, phone) is not [_, ..] names)
            throw new Refusal(LOGIN_WARN_YONG_HU_BU_CUN_ZAI);
        Log.Info($"passports of {phone}: {string.Join(", ", names)}");
        Notify(phone, $"通行证 {string.Join('、', names)}");
        return new();
    }

    [Answers]
    static S2C_PassportResetPasswd Reset(Server server, Line line, C2S_PassportResetPasswd request)
    {
        Reset(server, request.Order, request.PhoneCode, request.Account, request.Password);
        return new();
    }

    [Answers]
    static S2C_ResetPassword Reset(Server server, Line line, C2S_ResetPassword request)
    {
        Reset(server, request.Order, request.PhoneCode, request.Account, request.Password);
        return new();
    }

    /// <summary>
    /// Password and name are checked before Phone, so that a mistake in either does not use up the
    /// code. SetPassword then also ends the account's earlier logins.
    /// </summary>
    static void Reset(Server server, int order, string code, string name, string password)
    {
        if (!GameUtils.validatePassword(password))
            throw new Refusal(LOGIN_WARN_ZHANG_HAO_MI_MA_FEI_FA);
        var account = Named(server, name);
        Phone(server, order, code, account);
        SetPassword(account, password);
    }

    /// <summary>Binds the phone, or takes off the one that is bound.</summary>
    [Answers]
    static S2C_AccountBind BindPhone(Player player, C2S_AccountBind request)
    {
        var account = Of(player);
        // With nothing bound, any proved phone will do; otherwise the code must have gone to the
        // bound phone, so only its holder can take it off.
        var phone = Phone(player.Server, request.Order, request.PhoneCode, account.Phone == "" ? null : account);
        account.Phone = account.Phone == "" ? phone : "";
        return new();
    }

    /// <summary>Once for each account, whatever phones follow.</summary>
    [Answers]
    static S2C_GetBindPhoneReward Reward(Player player, C2S_GetBindPhoneReward request)
    {
        var account = Of(player);
        if (account.Phone == "")
            throw Refusal.Wrong;
        if (account.IsPhoneRewarded)
            throw new Refusal(GLOBAL_WARN_CODE_YI_JING_LING_QU);
        // Stays set when the phone is taken off, so binding another one brings no second gift.
        account.IsPhoneRewarded = true;
        player.Gain(WealthType.Diamond, FirstPhoneJade);
        NextReward(player, 0);
        return new() { Diamond = FirstPhoneJade };
    }

    /// <summary>
    /// Tells the client 0 while the gift is still to be had and the largest long, which never
    /// comes, once it is taken. Reward calls it too, so that the client learns of the change at
    /// once.
    /// </summary>
    [Pulls(PullInfoType.NextPhoneRewardTime)]
    static void NextReward(Player player, int idx) =>
        player.Changed(PlayerAttribute.NextPhoneRewardTime, Of(player).IsPhoneRewarded ? long.MaxValue : 0);

    /// <summary>
    /// Throws if no account has the player's number; callers rely on getting one.
    /// </summary>
    static Account Of(Player player) => player.Server.Of<Registry>().Names.Values.First(a => a.Id == player.Account);

    public static bool HasPhone(Player player) => Of(player).Phone != "";
}
