namespace Client;

/// <summary>What was fetched for earlier versions of the game, and no start reads any more.</summary>
static class OldFiles
{
    /// <summary>
    /// Deletes them. While another game runs with the same profile, which may be an earlier version, they stay for a
    /// later start.
    /// </summary>
    /// <param name="version">of the program; what lower ones had is old</param>
    /// <param name="hasOldBundles">those of this version came for another package</param>
    /// <returns>what tells other games that this one runs: to be kept open until it ends</returns>
    public static FileStream Delete(double version, bool hasOldBundles)
    {
        var mark = Path.Combine(FileUtils.PersistentDataPurePath, "running");
        try
        {
            using var alone = new FileStream(mark, FileMode.OpenOrCreate, FileAccess.ReadWrite, FileShare.None);
            DeleteAll(version, hasOldBundles);
        }
        catch (IOException) { } // another runs
        for (var tries = 100; ; tries--)
            try
            {
                return new(mark, FileMode.OpenOrCreate, FileAccess.Read, FileShare.Read);
            }
            catch (IOException) when (tries > 0)
            {
                Thread.Sleep(50); // another starts, and deletes at this moment
            }
    }

    static void DeleteAll(double version, bool hasOldBundles)
    {
        if (hasOldBundles)
            FileBaseUtils.DeleteDirectory(AssetUpdate.Folder);
        if (!Directory.Exists(FileBaseUtils.PersistentDataPath))
            return;
        foreach (var folder in Directory.GetDirectories(FileBaseUtils.PersistentDataPath))
            if (double.TryParse(Path.GetFileName(folder), out var old) && old < version)
                FileBaseUtils.DeleteDirectory(folder);
        LoadDllHelper.DeleteOld();
    }
}
