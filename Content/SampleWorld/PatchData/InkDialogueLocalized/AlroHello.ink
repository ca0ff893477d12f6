@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
$dialogue.AlroHello.1
-> END
