/*
 * Checks how assets are shared, what a missing one leaves in the log, and that certain picture
 * names resolve. The first two tests work on a bench that is made anew for each test and disposed
 * after it.
 */
using Engine;

namespace Client.Tests;

public sealed class AssetTests : IDisposable
{
    readonly TestBench bench = new(TestGame.Content);
    readonly SharedAsset assets;

    public AssetTests() => assets = bench.Add<SharedAsset>();

    public void Dispose() => bench.Dispose();

    [Fact]
    public void An_asset_is_shared_by_its_users_and_goes_when_they_have_left_it()
    {
        var first = assets.LoadAssetSync(BundleType.AudioClipBundle, "Audio_Click");
        // Case does not matter in names. This is the second use, so after one release the asset
        // still has a user and outlasts the 300 frames.
        Assert.Same(first, assets.LoadAssetSync(BundleType.AudioClipBundle, "audio_click"));
        first.Release();
        bench.Host.Frames(300);
        Assert.Same(first, assets.LoadAssetSync(BundleType.AudioClipBundle, "Audio_Click"));
        first.Release();
        // The load above made it two users again, hence two releases before it may go.
        first.Release();
        bench.Host.Frames(300);
        Assert.NotSame(first, assets.LoadAssetSync(BundleType.AudioClipBundle, "Audio_Click"));
        Assert.NotNull(first.ResultObjTo<Sound>());
    }

    [Fact]
    public void A_missing_asset_is_named_in_the_log()
    {
        Assert.Null(assets.LoadAssetSync_ImmediateRelease<Template>(BundleType.StartBundle, "Nowhere"));
        Assert.Contains("Nowhere", Assert.Single(bench.TakeErrors()));
    }

    [Fact]
    public void Names_that_the_code_asks_for_have_their_pictures()
    {
        foreach (
            var name in (string[])["Icon_lingshi", "Bg_txdi_1", "head-m-monkb", "head-f-daos", "ic-spell-fire1", "ic-weapon2", "ic-jade-1"]
        )
            Assert.True(Art.Has(Style.Current.Picture(name)), name);
    }
}
