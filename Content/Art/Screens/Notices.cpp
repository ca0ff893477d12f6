/*
 * Builds two screens as trees of named parts that carry components and their JSON fields: a popup
 * with pages and a ticker. The popup puts a text page, a picture page, a row of dots, a link
 * button and two arrows on one card. Its presenters find these parts by path, so a part's name and
 * the paths in the JSON must change together. The ticker sends two copies of a text through a
 * masked band. Both screens are handed over in the registration at the end, along with the
 * animation the ticker names.
 */
#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// What the makers of the game tell: notices page by page, and a text that runs over the screen.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 noticeCard{1320, 860}, noticePage{1208, 640};
constexpr int mostNotices = 10;
constexpr std::string_view noticePopup = ".:UIAnnouncementPopupPresenter";

ScreenPart TextPage() {
    ScreenPart content("Content");
    // The height of 100 is a starting value: the fitter stretches the text to the height its lines
    // need, and the scroll view moves what doesn't fit.
    content.At({0, 1}, {}, {noticePage.x - 16, 100})
        .With("UIText",
              fmt::format(R"({{"Color":"{}","RaycastTarget":false,"Style":{{"FontSize":32,"Alignment":"UpperLeft",
"Horizontal":"Wrap"}}}})",
                          calm))
        .With("ContentSizeFitter", R"({"VerticalFit":"PreferredSize"})");
    // "@" stands for the part itself, while "Card/Go" starts at the root of the popup, because the
    // button lies beside the page and serves both kinds of page. The title takes 72 of the height
    // and the body 640 - 96 = 544, which leaves 24 between them.
    return ScreenPart("Text")
        .At({0.5f, 1}, {0, -44}, noticePage)
        .With("UIAnnouncementTextTypePresenter", R"({"_titleText":"@/Title","_messageText":"@/Body/View/Content",
"_scrollView":"@/Body","_goButton":"Card/Go"})")
        .Add(Told("Title", {text, 46, "MiddleLeft"}).At({0, 1}, {}, {noticePage.x - 100, 72}))
        .Add(Scroll("Body", std::move(content)).At({0, 0}, {}, {noticePage.x, noticePage.y - 96}));
}

// Shares its top edge with the text page and starts hidden, so that the two don't lie over each
// other at the start. The glyph lies under the image and shows where no picture covers it.
ScreenPart PicturePage() {
    return ScreenPart("Picture")
        // Beside the button that closes it.
        .At({0.5f, 1}, {0, -44}, {noticePage.x - 168, noticePage.y})
        .Hidden()
        .With("UIAnnouncementImageTypePresenter", R"({"_image":"@/Image","_goButton":"Card/Go"})")
        .Add(ScreenPart("Back").Fill().With("UIImage", Plate(cell, 28, unseen)).Add(Glyph("Announcement", white, 240)))
        .Add(Image("Image").Fill());
}

// As many as there are notices, and a larger one for that which is shown.
ScreenPart Pages() {
    ScreenPart pages("Pages");
    std::vector<std::string> dots, marks;
    pages.At({0.5f, 0}, {0, 22}, {600, 30})
        .With("HorizontalLayoutGroup",
              R"({"ChildAlignment":"MiddleCenter","Spacing":14,"ControlWidth":false,"ControlHeight":false})");
    for (int page = 0; page < mostNotices; ++page) {
        std::string isThere(mostNotices, '0'), isShown(mostNotices, '0');
        // Each character stands for one state, and state n means n + 1 notices. Page 3 gets
        // 0001111111, so it is there from state 3 on, and state 3 shows the dots 0 to 3.
        std::fill(isThere.begin() + page, isThere.end(), '1');
        isShown[static_cast<std::size_t>(page)] = '1';
        const std::string name = fmt::format("Page{}", page);
        dots.push_back(fmt::format("@/{}:SimpleFSMSetActive", name));
        // These paths start at the root, since the controller that uses them sits on Active, where
        // "@" would lead to Active itself.
        marks.push_back(fmt::format("Card/Pages/{}/Mark:SimpleFSMSetActive", name));
        pages.Add(SeenIn(
            ScreenPart(name)
                .At({0, 0.5f}, {}, {20, 20})
                .With("UIImage", Plate("#C9D6E0FF", 10, unseen))
                .Add(SeenIn(ScreenPart("Mark").Fill({-6, -6}).With("UIImage", Plate(blue, 13, unseen)), isShown)),
            isThere));
    }
    // Two numbers are kept apart, how many pages there are and which one is shown, so there are
    // two controllers. The second needs a part of its own, and IgnoreLayout keeps that part from
    // taking a place in the row of dots.
    return pages.With("SimpleFSMController", ManyStates(mostNotices, dots))
        .With("UIAnnouncementPageCounter", R"({"_totalPages":"@","_activePage":"@/Active"})")
        .Add(ScreenPart("Active")
                 .With("LayoutElement", R"({"IgnoreLayout":true})")
                 .With("SimpleFSMController", ManyStates(mostNotices, marks)));
}

ScreenPart Arrow(std::string_view name, std::string_view sign, float side, std::string_view operation) {
    ScreenPart arrow = SignButton(name, sign, noticePopup, operation);
    // The offset leads outwards on either side: 132 less the arrow's own 104 leaves 28 between it
    // and the card.
    return std::move(arrow.At({side, 0.5f}, {side > 0.5f ? 132.0f : -132.0f, 0}, {104, 104}));
}

// Takes taps where an arrow was, which would close the notices.
ScreenPart PlaceOfArrow(const char* name, float side) {
    return ScreenPart(name).At({side, 0.5f}, {side > 0.5f ? 132.0f : -132.0f, 0}, {104, 104}).With("TouchArea", "{}");
}

ScreenPart NoticePopup() {
    ScreenPart paper = Card(noticeCard), go("Go");
    go.At({0.5f, 0}, {0, 66}, {480, 96}).With("UIImage", Plate(orange, 34, shadow));
    CallsOnClick(go, noticePopup, "HandleClickURLButton").Add(Told("Label", {white, 38}).Fill({48, 16}));
    // Later parts lie over earlier ones, so the arrows must follow the ends that share their
    // places. Otherwise the ends would take the taps meant for the arrows.
    paper.Add(TextPage())
        .Add(PicturePage())
        .Add(Pages())
        .Add(std::move(go))
        .Add(PlaceOfArrow("LeftEnd", 0))
        .Add(PlaceOfArrow("RightEnd", 1))
        .Add(Arrow("Left", "Previous", 0, "HandleClickLeftButton"))
        .Add(Arrow("Right", "Next", 1, "HandleClickRightButton"));
    return Popup("UIAnnouncementPopupPresenter",
                 R"({"_textPage":"Card/Text","_imagePage":"Card/Picture","_pageCounter":"Card/Pages",
"_leftArrow":"Card/Left","_rightArrow":"Card/Right","_goButtonText":"Card/Go/Label"})",
                 std::move(paper));
}

// A text is followed by the next one when it has left the band.
ScreenPart Ticker() {
    constexpr float bandWidth = 1000;
    const auto copy = [](const char* name) {
        return ScreenPart(name).At({0, 0.5f}, {}, {100, 56}).With("UIText", Words("", white, 30, "MiddleLeft"));
    };
    ScreenPart running("Running"), band("Band");
    // The spacing must be at least the width of the view, here 1000 against 1000 - 48 = 952. With
    // less, the second text would come in while the first is still seen.
    running.At({0, 0.5f}, {}, {100, 56})
        .With("HorizontalLayoutGroup",
              fmt::format(R"({{"ChildAlignment":"MiddleLeft","Spacing":{},"ControlHeight":false}})", bandWidth))
        .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
        .Add(copy("First"))
        .Add(copy("Second"));
    band.At({0.5f, 1}, {0, -112}, {bandWidth, 56})
        .With("UIImage", Plate(night, 28, unseen))
        .Add(ScreenPart("View").Fill({48, 0}).With("RectangleMask", "{}").Add(std::move(running)));
    return ScreenPart("")
        .Fill()
        .With("Canvas", R"({"RenderMode":"ScreenSpaceOverlay","SortingOrder":20})")
        .With("CanvasScaler", "{}")
        .With("CanvasGroup", "{}")
        .With("Animator", R"({"Controller":"AnnouncementTicker"})")
        .With("UIAnnouncementTickerPresenter",
              R"({"_texts":["Band/View/Running/First","Band/View/Running/Second"],"_layoutGroup":"Band/View/Running",
"_contentTransform":"Band/View/Running","_animator":"."})")
        .Add(std::move(band));
}

const RegisterScreens notices([](ScreenFolder& screens) {
    // The empty path means the part with the Animator, so the CanvasGroup has to stay on the root.
    // Its alpha goes from 0 to 1 in 0.4 seconds.
    screens.Art.AddSettings(
        {"AnnouncementTicker"}, "AnimatorController",
        R"({"machine":{"layers":[{"name":"Base","states":[{"name":"Feature_AnnouncementTicker","clip":"Appear"}]}]},
"clips":[{"name":"Appear","length":0.4,"curves":[{"path":"","component":"CanvasGroup","field":"Alpha","values":[[0,0,0,0],[0.4,1,0,0]]}]}]})");
    screens.Add("UIAnnouncementPopup", NoticePopup());
    screens.Add("UIAnnouncementTicker", Ticker());
});

}

}
