@FeedSet TalkBox
@CharOn Left Cosmo SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Cosmo
$dialogue.Intro_AfterBuilding_greenessence.1
-> END
