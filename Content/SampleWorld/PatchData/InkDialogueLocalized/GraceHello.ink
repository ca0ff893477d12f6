@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.GraceHello.1
-> END
