/*
 * Builds the chat popup of a room, the bubbles over walkers and two kinds of notices, and
 * registers them by name. The popup holds a list and an input line, and the list names four line
 * screens as its templates, which ChatLine makes from the speaker and the place in a run. The
 * notices play one clip that fades them in and out, and its end is tied to their removal.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/Bubbles.h"
#include "Content/Art/Screens/PlayMapParts.h"
#include "Content/Art/Screens/Screens.h"
#include "Content/Art/Tools/Movements.h"

// What players of a room say to each other, and what its rules tell them.
namespace Nimb::Content {

using namespace PlayMapParts;

namespace {

// A line leaves 28 on either side of the chat. Face, gap and longest bubble take 64 + 16 + 440 =
// 520 of its 544.
constexpr float chatWidth = 600, lineWidth = 544, face = 64, longestLine = 440;

enum class Speaker { Own, Others };
enum class Run { First, Next };

// Others have their faces and names over the first of several lines.
ScreenPart ChatLine(Speaker speaker, Run run) {
    // The room above depends on the run: 40 for a name, 12 as a gap before the first own line,
    // none for a following one. The lines are thus 100, 72 and 60 high, and the bubble starts
    // below that room.
    const bool isOwn = speaker == Speaker::Own, hasName = !isOwn && run == Run::First;
    const float above = run == Run::Next ? 0 : hasName ? 40 : 12;
    ScreenPart line(""),
        bubble = isOwn ? ChatBubble("Bubble", blue, {white, 28, "MiddleLeft"}, {longestLine, 60}, {48, 24})
                       : ChatBubble("Bubble", inner, {text, 28, "MiddleLeft"}, {longestLine, 60}, {48, 24});
    isOwn ? bubble.At({1, 1}, {0, -above}, {longestLine, 60})
          : bubble.At({0, 1}, {face + 16, -above}, {longestLine, 60});
    line.At({0, 1}, {}, {lineWidth, 60 + above})
        .With("UIMultiPlayChatLogListCellPresenter",
              fmt::format(R"({{"_messageText":"Bubble/Text","_bubble":"Bubble","_longest":{}{}}})", longestLine,
                          hasName ? R"(,"_userProfilePresenter":"Avatar","_nameText":"Name")" : ""))
        .Add(std::move(bubble));
    // Other lines have no Avatar and no Name, and the presenter above was given no paths to them.
    // Both conditions must change together.
    if (!hasName) return line;
    return line.Add(Avatar({0, 1}, {0, -above + 8}, face))
        .Add(Told("Name", {muted, 24, "MiddleLeft"}).At({0, 1}, {face + 20, -4}, {360, 32}));
}

// Clear and send lie at different depths, so both call the presenter by its path from the popup's
// root. It holds as long as the chat's card is called Card and this part Input.
ScreenPart InputLine() {
    constexpr std::string_view chat = "Card/Input:UIMultiPlayChatPresenter";
    ScreenPart field("Field"), clear("Clear"), send("Send");
    clear.At({1, 0.5f}, {-8, 0}, {56, 56})
        .With("UIImage", Plate("#D9E2E7FF", 28))
        .Add(ScreenPart("Touch").Fill({-24, -24}).With("TouchArea", "{}"))
        .Add(Glyph("Close", calm, 24));
    field.At({0, 0.5f}, {0, 0}, {452, 72}).With("UIImage", Plate(inner, 36));
    // The text loses 112 in width and moves 20 to the left, so it keeps 36 free on the left and 76
    // on the right. The clear button takes 56 + 8 = 64 there.
    MakeInput(field)
        .Add(InputText("MultiPlay.ChatHint", 28).Fill({112, 12}, {-20, 0}))
        .Add(std::move(CallsOnClick(clear, chat, "Reset")));
    // The touch area reaches 14 beyond the button on each side, 104 in all.
    send.At({1, 0.5f}, {0, 0}, {76, 76})
        .With("UIImage", Plate(blue, 38, shadow))
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"))
        .Add(Glyph("SendLine", white, 34));
    return ScreenPart("Input")
        .At({0.5f, 0}, {0, 24}, {lineWidth, 76})
        .With("UIMultiPlayChatPresenter",
              R"({"_communicationPopup":".","_inputField":"@/Field","_clearButton":"@/Field/Clear"})")
        .Add(std::move(field))
        .Add(std::move(CallsOnClick(send, chat, "OnSendChat")));
}

// The stick stays free, so that he who reads can go on running.
ScreenPart Chat() {
    ScreenPart paper = Card({chatWidth, 588}, "MultiPlay.Chat");
    paper.At({0, 1}, {edge, -edge}, {chatWidth, 588});
    // Arguments {0} and {1} are the beginning and end of each entry, written once. Their braces
    // are single because fmt does not read arguments as a format. The four names must be those
    // registered below.
    const std::string templates = fmt::format(
        R"({{"ItemTemplates":[{0}"UIPlayMapOwnLine"{1},{0}"UIPlayMapOwnNextLine"{1},{0}"UIPlayMapLine"{1},{0}"UIPlayMapNextLine"{1}]}})",
        R"({"Original":)", R"(,"Padding":8})");
    paper.Add(ScrollView("Lines", "ListView", templates).Fill({chatWidth - lineWidth, 244})).Add(InputLine());
    ScreenPart safe("Safe");
    return ScreenPart("")
        .Fill()
        .With("PopupConfigBehaviour",
              R"({"BackgroundCoverMode":"None","InvokeBackKeyOnBGClick":false,"LockCharacterControl":false})")
        .With("SafeArea", safeArea)
        .With("UIMultiPlayCommunicationPopupPresenter", R"({"_listView":"Card/Lines","_card":"Card"})")
        .Add(std::move(paper));
}

// In the world, over those whose name tags are hidden.
ScreenPart WorldChatBubble() {
    ScreenPart bubble = ChatBubble("Bubble", card, {text, 30, "MiddleCenter"}, {200, 64});
    return WorldBubble({10, 10}, bubbleScaleForWalkers)
        .With("UIMultiPlayChatPinBubble", R"({"_messageText":"Bubble/Text","_bubble":"Bubble","_longest":420})")
        .Add(std::move(bubble));
}

// For one player alone, in the middle of the lower half.
// Covers the screen, while other notices stand in a column.
ScreenPart OverNotices() { return ScreenPart("").Fill().With("LayoutElement", R"({"IgnoreLayout":true})"); }

ScreenPart PrivateLines() {
    // The template stays hidden and stands beside Lines, not in it, so the column does not count
    // it. As the layout controls neither width nor height, lines keep their 64, and five fit into
    // 380: 5 * 64 + 4 * 10 = 360.
    ScreenPart line("Line");
    line.At({0.5f, 0.5f}, {}, {640, 64})
        .Hidden()
        .With("UIImage", Plate(shade, 32, unseen))
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("Animator", R"({"Controller":"PrivateLineMoves"})")
        .With("DestroyActionBehaviour", "{}")
        .With("UIMultiPlayPrivateMessageItem", R"({"_text":"@/Text","_animator":"@"})")
        .Add(Lines("Text", {white, 32, "MiddleCenter"}).Fill({48, 12}));
    return OverNotices()
        .With("UIMultiPlayPrivateMessageList", R"({"_itemRoot":"Lines","_itemTemplate":"Line"})")
        .Add(ScreenPart("Lines")
                 .At({0.5f, 0}, {0, 250}, {640, 380})
                 .With("VerticalLayoutGroup",
                       R"({"ChildAlignment":"LowerCenter","Spacing":10,"ControlWidth":false,"ControlHeight":false})"))
        .Add(std::move(line));
}

// Slides in below the clock and out again.
ScreenPart Announcement() {
    // The clip scales this part by its name, Band, while the fade is on the root, where the
    // CanvasGroup stands.
    ScreenPart band("Band");
    band.At({0.5f, 1}, {0, -196}, {720, 108})
        .With("UIImage", Plate(blue, 48, fmt::format("{},{},{}", shadow, Border(white, 5), unseen)))
        .Add(ScreenPart("Sign").At({0, 0.5f}, {30, 0}, {44, 44}).With("UIImage", Picture("Glyph_Announcement", white)))
        .Add(Lines("Text", {white, 34, "MiddleCenter"}).Fill({180, 10}));
    return OverNotices()
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("Animator", R"({"Controller":"PlayMapAnnouncementMoves"})")
        .With("DestroyActionBehaviour", "{}")
        .Add(std::move(band));
}

void WriteMovements(ArtFolder& art) {
    // Execute is set for the very end of the clip, when Alpha is back at 0, and the parts with
    // these animators carry a DestroyActionBehaviour. If a length changes, the time of Execute and
    // the last keys must change too.
    AddMoves(art, "PrivateLineMoves",
             {{"Show", 1, Curve("", "CanvasGroup", "Alpha", "[0,0,0,0],[0.06,1,0,0],[0.9,1,0,0],[1,0,0,0]"), "", 1.0,
               "Execute"}});
    AddMoves(art, "PlayMapAnnouncementMoves",
             {{"Show", 5,
               Curve("", "CanvasGroup", "Alpha", "[0,0,0,0],[0.2,1,0,0],[4.7,1,0,0],[5,0,0,0]") +
                   ScaleCurves("Band", "RectTransform", "xy", "[0,0.8,0,0],[0.2,1.03,0,0],[0.3,1,0,0]"),
               "", 5.0, "Execute"}});
}

const RegisterScreens playMapChat([](ScreenFolder& screens) {
    WriteMovements(screens.Art);
    screens.Add("UIMultiPlayCommunicationPopup", Chat());
    screens.Add("UIPlayMapOwnLine", ChatLine(Speaker::Own, Run::First));
    screens.Add("UIPlayMapOwnNextLine", ChatLine(Speaker::Own, Run::Next));
    screens.Add("UIPlayMapLine", ChatLine(Speaker::Others, Run::First));
    screens.Add("UIPlayMapNextLine", ChatLine(Speaker::Others, Run::Next));
    screens.Add("InteractionChatBubble", WorldChatBubble());
    screens.Add("UIMultiPlayPrivateMessageList", PrivateLines());
    screens.Add("UIPlayMapAnnouncementTicker", Announcement());
});

}

}
