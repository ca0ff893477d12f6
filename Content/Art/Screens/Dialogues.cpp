/*
 * Describes the popup in which stories are told, and the templates that go with it: answers,
 * subtitles, the portrait of a Pipo with its stage, and the moves of the talk box. DialoguePopup
 * puts the stage, pictures, talk box and empty roots under one part, whose executor and picture
 * provider reach them by path. In these paths "@" is the part that holds the component. Names link
 * the pieces across functions, so a part, template or controller must be renamed wherever it is
 * mentioned.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/DialoguePictures.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"
#include "Engine/Objects/Layers.h"

// People speak to the player: they stand behind a box with their words.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// The flow's name begins the paths handed to MakeStates, but DialoguePopup also spells out "Flow"
// and "Flow/Stage" in its fields, and these have to change with it.
constexpr std::string_view bundle = "DialoguePlayer", flow = "Flow";
constexpr Vector2 bottom{0.5f, 0}, boxSize{1560, 250}, answerSize{640, 112};
// How far the box stands above the bottom of the screen, not how high it is: that is the 250 in
// boxSize.
constexpr float boxHeight = 32;

// The box cuts them at the hips. Those at the right are seen in a mirror, so that all look at each other.
ScreenPart Place(const char* name, std::string_view tween, float side) {
    constexpr float way = 1100;
    ScreenPart place(name);
    place.At(bottom, {side * 435, 0}, {900, 1065})
        .OnLayer(InterfaceLayer)
        .With(
            "TweenAnimation",
            fmt::format(R"({{"Id":"{}","Kind":"Move","IsFrom":true,"IsRelative":true,"Vector":[{},0,0],"Duration":0.35,
"Ease":"OutCubic","AutoPlay":false,"AutoKill":false}})",
                        tween, side == 0 ? -way : side * way));
    return side > 0 ? place.Mirrored() : place;
}

ScreenPart Light(const char* name) { return ScreenPart(name).InWorld({}, {42, 236, 0}); }

ScreenPart StageOfPeople() {
    // Each path names a child added below. Center is added before Left and Right, which puts it
    // behind them where they overlap.
    return ScreenPart("Stage")
        .Fill()
        .With("Stage", R"({"CharLeft":"@/Left","CharCenter":"@/Center","CharRight":"@/Right",
"LightLeft":"@/LightLeft","LightCenter":"@/LightCenter","LightRight":"@/LightRight",
"CharRenderTextureRoot":"@/Effects"})")
        .With("StageDirector", R"({"_stage":"@","_modelProvider":"StageLight",
"_dialogueImageEffectCatalog":"DialogueImageEffectCatalog"})")
        .Add(Light("LightLeft"))
        .Add(Light("LightCenter"))
        .Add(Light("LightRight"))
        .Add(Place("Center", "charcenter_slide", 0))
        .Add(Place("Left", "charleft_slide", -1))
        .Add(Place("Right", "charright_slide", 1))
        .Add(ScreenPart("Effects").Fill());
}

ScreenPart NamePlate(const char* name) {
    // The name is at once the state that shows this plate and a step in the path by which the talk
    // box finds its text.
    return ScreenPart(name)
        .Fill()
        .With("UIImage", Plate(blue, 37, fmt::format("{},{}", unseen, Border(white, 6))))
        .Add(ScreenPart("Text").Fill({48, 8}).With("UIText", FittingWords(white, 36, "MiddleCenter")));
}

ScreenPart NameBox(std::string_view path) {
    // "None" is an empty part, so that a line without a speaker has a state to go to in which no
    // plate is seen.
    ScreenPart names("Name");
    names.At({0, 1}, {44, 36}, {330, 74})
        .Add(ScreenPart("None"))
        .Add(NamePlate("Me"))
        .Add(NamePlate("Character"))
        .Add(NamePlate("User"));
    return MakeStates(names, fmt::format("{}/Name", path), {"None", "Me", "Character", "User"});
}

// Three lines. Longer words move up while they are typed.
ScreenPart Words() {
    // The height counted for one line. The mask below is 3 * 60 = 180 high, and the words are
    // centred in it. A fourth line makes them 240, so 30 stick out at each end, and moving them up
    // by half a line, 30, brings the last one back into view.
    constexpr float line = 60;
    ScreenPart words("Words");
    words.Fill()
        .With("UIText", fmt::format(R"({{"Color":"{}",{},"Style":{{"FontSize":40,"LineSpacing":1.1,
"Alignment":"MiddleLeft","Vertical":"Overflow"}}}})",
                                    text, unseen))
        .With("TextTyper", "{}")
        .With("TextTyperOverflowPositioner",
              fmt::format(R"({{"_text":"@","_overflowThresholdLineCount":3,"_lineOffsetY":{}}})", line / 2));
    // Fill takes 250 - 180 = 70 off the height of the box, which leaves just the three lines. The
    // mask cuts off what overflows, since the text itself doesn't.
    return ScreenPart("Text")
        .Fill({110, boxSize.y - 3 * line}, {0, -15})
        .With("RectangleMask", "{}")
        .Add(std::move(words));
}

// It calls for a tap.
ScreenPart NextSign() {
    // Stays hidden until the talk box shows it as its next indicator. Up and back takes 0.8
    // seconds, without end.
    return ScreenPart("Next")
        .At({1, 0}, {-36, 26}, {48, 48})
        .Hidden()
        .With("UIImage", Picture("Glyph_Down", blue))
        .With(
            "TweenAnimation",
            R"({"Kind":"Move","IsRelative":true,"Vector":[0,10,0],"Duration":0.4,"Ease":"InOutSine","Loops":-1,"LoopKind":"Yoyo"})");
}

// Taps anywhere on the screen count for it.
ScreenPart TalkBox() {
    // The states of the name box need the path from the popup's root, while the fields of the talk
    // box start at the part itself.
    const std::string path = fmt::format("{}/TalkBox", flow);
    // CanvasGroup and the child "Box" are what the clips of TalkBoxMoves change, one for the alpha
    // and the other for the height.
    return ScreenPart("TalkBox")
        .Fill()
        .With("TouchArea", "{}")
        .With("CanvasGroup", "{}")
        .With("Animator", R"({"Controller":"TalkBoxMoves"})")
        .With("UITalkBox", fmt::format(R"({{"_nameBoxFSMController":"@/Box/Name","_myNameText":"@/Box/Name/Me/Text",
"_yourNameText":"@/Box/Name/Character/Text","_someoneNicknameText":"@/Box/Name/User/Text","_textTyper":"@/Box/Text/Words",
"_nextIndicator":"@/Box/Next","_animator":"@","_boldTextReplacementColor":"{}"}})",
                                       blue))
        .Add(ScreenPart("Box")
                 .At(bottom, {0, boxHeight}, boxSize)
                 .With("UIImage", Plate(card, 40, fmt::format("{},{}", unseen, shadow)))
                 .Add(Words())
                 .Add(NameBox(path + "/Box"))
                 .Add(NextSign()));
}

// Words over a scene.
ScreenPart SubtitleLayer() {
    ScreenPart words("Text");
    words.Fill()
        .With("UIText", R"({"Color":"#FFFFFFFF","RaycastTarget":false,"Style":{"FontSize":40,"IsBold":true,
"Alignment":"LowerCenter","Vertical":"Overflow"}})")
        .With("OutlineEffect", fmt::format(R"({{"EffectColor":"{}"}})", shade))
        .With("TextTyper", "{}");
    // The container is a part of its own around the text, so that the layer can address the two
    // apart.
    return ScreenPart("")
        .Fill()
        .With("UISubtitleLayer", R"({"_subtitle":"Words/Text","_subtitleContainer":"Words"})")
        .Add(ScreenPart("Words").At(bottom, {0, 72}, {1500, 120}).Add(std::move(words)));
}

// They grow upwards.
ScreenPart Answers() {
    ScreenPart answer("Original");
    // A hidden template for the choice selector. Its text runs from 40 off the left edge to 90 off
    // the right: 640 - 130 = 510 wide, moved left by 25. The sign begins 14 after that, so long
    // words don't run into it.
    answer.At(bottom, {}, answerSize)
        .Hidden()
        .With("UIImage", Plate(card, 36, shadow))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("TweenAnimation",
              R"({"Kind":"Scale","IsFrom":true,"Vector":[0.8,0.8,1],"Duration":0.2,"Ease":"OutBack"})")
        .Add(ScreenPart("Text").Fill({130, 20}, {-25, 0}).With("UIText", FittingWords(text, 34, "MiddleLeft")))
        .Add(ScreenPart("Sign")
                 .At({0.5f, 0.5f}, {266, 0}, {44, 44})
                 .Turned(90)
                 .With("UIImage", Picture("Glyph_Down", blue)));
    // The group leaves the size of each answer alone and lines them up from the bottom, 24 apart.
    return ScreenPart("")
        .Fill()
        .With("VerticalLayoutGroup",
              R"({"Spacing":24,"ChildAlignment":"LowerCenter","ControlWidth":false,"ControlHeight":false})")
        .With("UIChoiceSelector", R"({"_root":".","_choiceTemplate":"Original"})")
        .Add(std::move(answer));
}

ScreenPart DialoguePopup() {
    // What is added first lies furthest back, so the background comes before the people and the
    // talk box after the video. The answers start at 32 + 250 + 56 = 338 above the bottom. Their
    // 700 hold five of them, as 5 * 112 + 4 * 24 = 656, but not six.
    ScreenPart story{std::string(flow)};
    story.Fill()
        .With("DialogueFlowExecutor",
              R"({"_stageDirector":"@/Stage","_talkBox":"@/TalkBox","_subtitleRoot":"@/Subtitles",
"_choiceSelectorRoot":"@/Answers"})")
        .With("PictureFuncProvider", R"({"_imageBoxRoot":"@/Images","_fullImageBoxRoot":"@/FullImages",
"_videoPlayerLayer":"@/Video","_dialogueCenterImage":"@/CenterImage",
"_dialogueBackgroundImage":"@/BackgroundImage","_cameraBlurTweenBehaviourBase":"@"})")
        .With("WorldCameraBlurTweenBehaviour", "{}")
        .Add(DialoguePictures::BackgroundImage())
        .Add(StageOfPeople())
        .Add(DialoguePictures::CenterImage())
        .Add(DialoguePictures::Video())
        .Add(ScreenPart("FullImages").Fill())
        .Add(ScreenPart("Subtitles").Fill())
        .Add(TalkBox())
        .Add(ScreenPart("Images").Fill())
        // Above the right end of the box.
        .Add(ScreenPart("Answers").At(bottom, {436, boxHeight + boxSize.y + 56}, {answerSize.x, 700}));
    // Neither the back key nor a click on the background closes the popup by itself. The key goes
    // to the presenter, which decides.
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour",
              R"({"BackgroundCoverMode":"Transparent","InvokeBackKeyOnBGClick":false,"CloseOnBackKey":false})")
        .With("DialoguePlayerInstaller", R"({"_stageDirector":"Flow/Stage"})")
        .With("UIDialoguePopupPresenter", R"({"_dialogueFlow":"Flow"})")
        .With("BackKeyTriggerBehaviour", Triggers(".:UIDialoguePopupPresenter", "HandleOnBackKey"))
        .Add(std::move(story));
}

// "Picture" is the name of the part that PictureForEffects returns, and the stage is the template
// written by WritePipoStage.
ScreenPart PipoPortrait() {
    return ScreenPart("")
        .Fill()
        .With("RawImage", fmt::format("{{{}}}", unseen))
        .With("PipoPreviewImage", R"({"_rotatedByDrag":false,"_stageTemplate":"DialoguePipoStage"})")
        .With("CharacterPortrait_PipoSkeleton", R"({"_picture":"Picture"})")
        .Add(DialoguePictures::PictureForEffects());
}

// Closer than in other screens, and half turned to the one beside it.
void WritePipoStage(ArtFolder& art) {
    // The camera's mask, 131072, is 1 << 17, so it sees just the layer 17 that the Pipo is on. The
    // stage lies 9000 below the world's origin, away from what stands there, and its clear colour
    // is transparent, so that the figure can be laid over other pictures. The camera looks from 16
    // behind the pivot, where its angle takes in a height of about 5.9.
    art.AddTemplate({"DialoguePipoStage"}, R"({"position":[0,-9000,0],"components":{"PipoPreviewStage":{
"_camera":"Pivot/Camera","_cameraTransform":"Pivot","_pipoRoot":"Pipo","_dayNightModelProvider":"DayNightModelProvider"}},
"children":{"Pipo":{"layer":17,"rotation":[0,14,0]},"Pivot":{"position":[0,2.05,0],"rotation":[4,212,0],
"components":{"SimpleCameraTransform":{"_cameraTransform":"Pivot/Camera"}},"children":{"Camera":{"position":[0,0,-16],
"components":{"Camera":{"cullingMask":131072,"clearFlags":"SolidColor","backgroundColor":"#00000000","fieldOfView":20.95}}}}}}})");
}

void WriteTalkBoxMoves(ArtFolder& art) {
    // A clip holds its first value until "start" and then needs 0.25 seconds for the change. Enter
    // begins at 0.01 and ends at 0.26, Exit begins at 0.3 and ends at 0.55. The height follows the
    // alpha: 0 gives 32 - 60 = -28 and 1 gives 32, so the box rises as it appears and sinks as it
    // fades.
    const auto move = [](std::string_view name, float start, float from, float to) {
        constexpr float length = 0.25f, way = 60;
        return fmt::format(R"({{"name":"{0}","length":{2},"curves":[
{{"path":"","component":"CanvasGroup","field":"Alpha","values":[[0,{3},0,0],[{1},{3},0,0],[{2},{4},0,0]]}},
{{"path":"Box","component":"RectTransform","field":"AnchoredPosition.y","values":[[0,{5},0,0],[{1},{5},0,0],[{2},{6},0,0]]}}]}})",
                           name, start, start + length, from, to, boxHeight - way * (1 - from),
                           boxHeight - way * (1 - to));
    };
    // It hides where the pictures of the people end, until they are gone.
    art.AddSettings({"TalkBoxMoves"}, "AnimatorController",
                    fmt::format(R"({{"machine":{{"parameters":[{{"name":"Trigger_Exit","kind":"Trigger"}}],
"layers":[{{"name":"Base","states":[{{"name":"Enter","clip":"Enter"}},{{"name":"Exit","clip":"Exit"}}],
"anyStateTransitions":[{{"to":"Exit","conditions":[{{"parameter":"Trigger_Exit"}}]}}]}}]}},"clips":[{},{}]}})",
                                move("Enter", 0.01f, 0, 1), move("Exit", 0.3f, 1, 0)));
}

const RegisterScreens dialogues([](ScreenFolder& screens) {
    // The popup and the portrait are filed under the bundle's name, while the answers and
    // subtitles are added as ordinary screens.
    const std::string place(bundle);
    screens.Art.AddTemplate({"UIDialoguePopup", place}, DialoguePopup().Describe());
    screens.Add("UIChoiceSelector", Answers());
    screens.Add("UISubtitleLayer", SubtitleLayer());
    screens.Art.AddTemplate({"UIDialoguePipoPortrait", place}, PipoPortrait().Describe());
    screens.Art.AddSettings({"VoiceCatalog"}, "VoiceCatalog", R"({"Voices":["event:/se/char/touch/type_01/hello",
"event:/se/char/touch/type_02/hello","event:/se/char/touch/type_03/hello"]})");
    WritePipoStage(screens.Art);
    WriteTalkBoxMoves(screens.Art);
});

}

}
