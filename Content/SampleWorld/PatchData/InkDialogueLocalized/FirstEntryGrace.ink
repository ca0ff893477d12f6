@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.FirstEntryGrace.1
$dialogue.FirstEntryGrace.2
-> END
