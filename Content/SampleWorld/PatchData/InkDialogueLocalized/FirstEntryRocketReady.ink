@FeedSet TalkBox
@CharOn Left Cosmo ExcitedA02
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.FirstEntryRocketReady.1
$dialogue.FirstEntryRocketReady.2
-> END
