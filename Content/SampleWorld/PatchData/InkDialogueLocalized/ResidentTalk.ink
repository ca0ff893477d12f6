EXTERNAL GetPlayConditionCount(type, param1, param2, param3, param4)
@FeedSet TalkBox
@PipoOn Left Opponent SayHiL01
@Tween charleft_slide
@SetSpeakerByAlias Opponent
{
- GetPlayConditionCount("ShopCount", ">=", "1", "", "") == 0:
    $dialogue.ResidentTalk.Baker
- else:
    {~$dialogue.ResidentTalk.Sea|$dialogue.ResidentTalk.Stones|$dialogue.ResidentTalk.Sleep|$dialogue.ResidentTalk.Team}
}
-> END
