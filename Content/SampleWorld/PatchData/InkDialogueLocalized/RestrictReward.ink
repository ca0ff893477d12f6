@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.RestrictReward.1
-> END
