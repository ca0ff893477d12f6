@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.Intro_AfterCrash.1
$dialogue.Intro_AfterCrash.2
$dialogue.Intro_AfterCrash.3
-> END
