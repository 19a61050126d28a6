/*
 * Checks that limited gifts are refused once their measure is used up. Given asks as often as is
 * allowed and once more, and the daily test repeats it all after the clock has moved a day on.
 */
using LocalServer;

namespace Client.Tests;

/// <summary>What would make anybody rich who asked for it again and again.</summary>
public class OnceTests : ServerBench
{
    [Fact]
    public void What_a_day_gives_is_refused_beyond_its_measure_and_given_again_the_next_day()
    {
        LobbyGame.TurnToFestival(Server);
        using var player = RawPlayer.New(Server);
        Server.Do(() =>
        {
            var hero = Server.Find(player.Uid)!;
            hero.BecomeChampion();
            hero.AddCardDays(30);
            // Plenty of diamonds, so that a refusal further down comes from the limit and not from
            // an empty purse.
            hero.Gain(GamePlayer.WealthType.Diamond, 100_000);
        });
        for (var day = 0; day < 2; day++)
        {
            Given<S2C_GetVIPAward>(1, new C2S_GetVIPAward());
            Given<S2C_GetDailyLoginReward>(1, new C2S_GetDailyLoginReward());
            Given<S2C_GetDailySignReward>(GameConstUtils.max_play_ads_num, new C2S_GetDailySignReward());
            Given<S2C_ExchangeGold>(GameConstUtils.array_exchange_gold.Length, new C2S_ExchangeGold());
            for (var fight = 0; fight < GameConstUtils.max_pvp_challenge_num; fight++)
                player.Fight(PVESceneType.PvpActivity, Rival());
            player.Refused<S2C_EnterPVE>(RawPlayer.Battle(PVESceneType.PvpActivity, Rival()));
            Given<S2C_GetPVPActivityReward>(1, new C2S_GetPVPActivityReaward());

            Server.TurnTo(Server.Now, 24);
            // The counts start anew with the daily refresh, so the next round must not ask before
            // it has been announced.
            player.Wait<S2C_SnapshotPlayerAttributeLong>(told => told.Type == PlayerAttribute.DailyRefreshNum);
        }

        int Rival() => player.Pull<S2C_SnaphotPVPActivity>(PullInfoType.PVPActivity).PlayerId;
        // With times = 3 there are three requests that must succeed and a fourth that must be
        // refused.
        void Given<T>(int times, IPacket request)
            where T : Packet, new()
        {
            for (var i = 0; i < times; i++)
                player.Ask<T>(request);
            player.Refused<T>(request);
        }
    }

    [Fact]
    public void The_thanks_for_a_first_purchase_come_once()
    {
        using var player = RawPlayer.New(Server);
        // Refused before any purchase, granted once after it, and then refused again.
        player.Refused<S2C_GetFirstChargeReward>(new C2S_GetFirstChargeReward());
        const int small = 1501010001;
        Server.Command($"coins {player.Uid} 300");
        // The order is answered under the code of S2C_VerifyPayOrder, so that is the type to wait
        // for; asking for another would read on in vain.
        player.Ask<S2C_VerifyPayOrder>(new C2S_CreatePayOrder { RechargeId = small, Channel = PurchaserChannel.AndroidYingYongBao_QQ });
        player.Ask<S2C_GetFirstChargeReward>(new C2S_GetFirstChargeReward());
        player.Refused<S2C_GetFirstChargeReward>(new C2S_GetFirstChargeReward());
    }
}
