namespace Engine;

/// <summary>Reacts to a press and release on it. Off or not interactable it still takes the hit and shows its other picture.</summary>
public class Button : Component
{
    bool interactable = true;
    bool hidden = true;

    /// <summary>Shown while it is off: the selected tab's or row's picture, or a pale one.</summary>
    public string? Off { get; set; }
    public Color NormalTint { get; set; } = Color.White;
    public Color DisabledTint { get; set; } = Color.White;

    [NotAuthored]
    public Signal Clicked { get; set; } = new();

    [NotAuthored]
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable != value)
            {
                interactable = value;
                Look();
            }
        }
    }

    /// <summary>
    /// Quick presses all count, though each changes what stands around it, as with an arrow that turns pages. Only another word on the
    /// button itself ends that.
    /// </summary>
    public bool Repeats { get; set; }

    /// <summary>Whether a click would reach its handlers now.</summary>
    public bool Reacts => Running && interactable && Group.Lets(Object);

    /// <summary>What a click does.</summary>
    public void Press()
    {
        if (Reacts)
            Clicked.Invoke();
    }

    /// <summary>Shows whether it is held down.</summary>
    internal void Hold(bool down)
    {
        if (Object.Get<Image>() is { } image)
            image.Held = down && Reacts;
    }

    /// <summary>The frame in which it came up.</summary>
    internal int Since { get; private set; }

    /// <summary>
    /// The letters on it and around it, on the same sheet: they say what it does, and with what. Numbers may count the presses.
    /// </summary>
    internal string Words =>
        string.Concat(
            from o in (Repeats ? Object : Object.Parent!.Above<Image>()?.Object ?? Object.Parent).Below()
            where o.Active
            from text in o.GetAll<Text>()
            from letter in text.Value
            where char.IsLetter(letter)
            select letter
        );

    protected override void Created() => Look();

    protected override void Enabled()
    {
        if (hidden)
            Since = Clock.Frame;
        hidden = false;
    }

    // one that is only switched off and on again, as when its page is filled anew, stays in sight
    protected override void Disabled() => hidden = !Object.Active;

    internal override void Switched() => Look();

    protected virtual void Look()
    {
        if (Object.Get<Image>() is not { } image)
            return;
        var shown = interactable && On;
        image.Override = shown ? null : Off ?? Style.Current.Images.GetValueOrDefault(image.Sprite ?? "")?.Off;
        if (NormalTint != DisabledTint)
            image.Tint = shown ? NormalTint : DisabledTint;
    }
}
