namespace Client;

/// <summary>A code that the server sends to the player's phone. The button that asks for it rests for a minute after each.</summary>
sealed class SmsCode(TextButton button)
{
    const int RestSeconds = 60;
    long mLastGetCodeTime;

    /// <summary>Goes back to the server with the code; below 0 before any was asked for.</summary>
    public int Order { get; private set; } = -1;

    public void Received(int order) => (Order, mLastGetCodeTime) = (order, Now);

    public void Step()
    {
        if (mLastGetCodeTime == 0)
            return;
        var left = RestSeconds - (Now - mLastGetCodeTime) / 1000;
        if (left <= 0)
            mLastGetCodeTime = 0;
        button.Interactable = left <= 0;
        button.TextBtn!.Value = left > 0 ? $"{left}秒" : "获取验证码";
    }
}
