@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.FirstEntryAlro.1
$dialogue.FirstEntryAlro.2
-> END
