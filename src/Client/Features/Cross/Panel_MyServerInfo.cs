/*
 * Writes the rank, scores, title and war merit of the player's realm, and opens the merit store.
 * InitPanel reads the state afresh on each call, so its owner calls it again when merit changes.
 * The store button may first have to fetch the shop's purchases.
 */
using Engine;

namespace Client;

/// <summary>How the own realm stands in the war, and the way to the war-merit store; bound to a ServerStanding.ui.xml.</summary>
public sealed class Panel_MyServerInfo : SmallViewObj
{
    public Text TextServer;
    public Text TextRank;
    public Text TextPointNum;
    public Text TextPointChampion;
    public Text TextPointBoss;
    public Text TextPointCity;
    public Text TextMyTitle;
    public Text TextCossGold;
    public TextButton BtnCrossShop;

    public void InitPanel()
    {
        var player = State.PlayerData;
        var server = State.CrossAccessor.MyServerInfo;
        TextServer.Value = $"{ServerSetting.GetServerName(player.CurServerId)}信息";
        // The rank counts from 0, so 0 is shown as 1.
        TextRank.Value = $"当前排名：{server.CurServerRank + 1}";
        TextPointNum.Value = $"总积分：{server.CurServerScore}";
        TextPointChampion.Value = $"至尊积分：{server.CurServerChampionScore}";
        TextPointBoss.Value = $"魔物积分：{server.CurServerBossScore}";
        TextPointCity.Value = $"城池积分：{server.CurServerCityScore}";
        TextMyTitle.Value = $"当前称号：{player.GetCurCrossTitle()}";
        TextCossGold.Value = $"拥有战功：{TUtility.GetLargerNumStr(player.CrossGold)}";
        BtnCrossShop.SetOnAduioClick(BtnEvt_CrossShop);
    }

    static void BtnEvt_CrossShop()
    {
        // Shop data counts as fresh until its refresh time has passed. Then, or before it was ever
        // loaded, the store opens only as the callback of the pull, so that it does not start on
        // old purchases.
        if (State.ShopAccessor is { IsShopInit: true } shop && shop.NextRefreshTime >= Now)
            OpenShop();
        else
            State.Pull(PullInfoType.ShopBuyInfo, 0, OpenShop);

        static void OpenShop() => Root.Open<WindowBig_CrossStore>(CloseUIEvent.CloseAll)?.OpenWindow();
    }
}
