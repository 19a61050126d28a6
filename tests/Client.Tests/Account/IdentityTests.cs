/*
 * Checks how an age is read from an identity number, and that the identity form also appears in a
 * phone build. The first tests call Window_Identify.CalculateAge directly; the last one prepares a
 * server and packaged content and runs PhonePlayer as a program.
 */
namespace Client.Tests;

/// <summary>
/// The birth dates are counted back from Clock.Now so that the ages stay true on any day. With 18
/// years and -1 days the birthday is tomorrow, which still gives 17.
/// </summary>
public sealed class IdentityTests : IDisposable
{
    readonly TestBench bench = new();

    public void Dispose() => bench.Dispose();

    /// <param name="years">how long ago the birth was, with the days beyond it</param>
    [Theory]
    [InlineData(18, 0, 18)]
    [InlineData(18, -1, 17)]
    [InlineData(40, 100, 40)]
    public void The_age_follows_the_date_in_the_number(int years, int days, int age) =>
        Assert.Equal(age, Window_Identify.CalculateAge($"110101{Clock.Now.AddYears(-years).AddDays(-days):yyyyMMdd}001X"));

    /// <summary>
    /// The 15-digit form has two digits for the year: 900101 must be read as 1 January 1990, the
    /// same date as 19900101 in the longer number.
    /// </summary>
    [Fact]
    public void An_older_number_without_a_century_is_of_the_last_one() =>
        Assert.Equal(Window_Identify.CalculateAge("11010119900101001X"), Window_Identify.CalculateAge("110101900101001"));

    /// <summary>
    /// The second number has 16 digits and so fits neither form, though a date could be read in it.
    /// The third has the right length but names month 13.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("1101011990010100")]
    [InlineData("11010119901301001X")]
    public void What_holds_no_date_is_no_number(string number) => Assert.Null(Window_Identify.CalculateAge(number));

    [Fact]
    public void On_a_phone_the_form_comes_after_the_password_too()
    {
        using var servers = new ServerBench();
        // The passport is registered over a bare connection, which is closed again before the
        // phone client logs in with it.
        using (var passport = new RawPlayer(servers.Server.PassportPort))
            passport.Ask<S2C_PassportRegister>(new C2S_RegisterPassport { UserName = "phone001", Password = "secret77" });
        servers.Server.Command("identity phone001 unknown");
        Program.PackForPhone(bench.Folder);
        // The arguments after the name are those of PhonePlayer.Run in the same order: folder,
        // server, account and password.
        Program.Start(isKilled: false, nameof(PhonePlayer), bench.Folder, servers.Server.Address, "phone001", "secret77");
    }
}
