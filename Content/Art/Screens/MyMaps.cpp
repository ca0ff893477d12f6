#include <fmt/format.h>

#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

// The games that the player makes, and how he begins one.
namespace Nimb::Content {

using namespace ScreenKit;

namespace {

constexpr Vector2 cellSize{424, 372};
constexpr std::string_view mapCell = ".:UIMyPlayMapCell";

ScreenPart Tag(std::string_view color, std::string_view key) {
    return ScreenPart("Tag")
        .At({0, 0}, {20, 16}, {250, 60})
        .With("UIImage", Plate(color, 30, unseen))
        .Add(Says("Text", key, {white, 28}).Fill({32, 8}));
}

ScreenPart DeleteButton() {
    ScreenPart button("Delete");
    button.At({1, 0}, {-12, 8}, {88, 76}).With("TouchArea", "{}").Add(Glyph("Trash", calm, 34));
    return std::move(CallsOnClick(button, mapCell, "HandleOnClickDelete"));
}

ScreenPart MapCell() {
    ScreenPart cellPart(""), state("State"), published("Published"), editing("Editing"), empty("Empty"),
        locked("Locked");
    published.Fill().Add(Tag(green, "MyMaps.Published")).Add(DeleteButton());
    editing.Fill().Add(Tag(blue, "MyMaps.Continue")).Add(DeleteButton());
    empty.Fill()
        .With("UIImage", Plate(cell, 36, fmt::format("{},{}", unseen, Border("#9DB0BCFF", 4))))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 24}, {120, 120}).With("UIImage", Picture("Glyph_Plus", blue)))
        .Add(Says("Text", "MyMaps.New", {text, 34}).At({0.5f, 0}, {0, 64}, {360, 56}));
    locked.Fill()
        .With("UIImage", Plate("#D5DEE6FF", 36, unseen))
        .Add(ScreenPart("Sign").At({0.5f, 0.5f}, {0, 36}, {96, 96}).With("UIImage", Picture("Glyph_Lock", calm)))
        .Add(ScreenPart("Price")
                 .At({0.5f, 0}, {0, 64}, {170, 64})
                 .With("UIImage", Plate(night, 32, unseen))
                 .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount",
"_enoughColor":"#FFFFFFFF","_overrideNotEnoughColor":true,"_notEnoughColor":"#FFC9C2FF"})")
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {14, 0}, {48, 48})
                          .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
                 .Add(Told("Amount", {white, 34}).At({0, 0.5f}, {66, 0}, {92, 46})));
    state.Fill().Add(std::move(published)).Add(std::move(editing)).Add(std::move(empty)).Add(std::move(locked));
    MakeStates(state, "State", {"Published", "Editing", "Empty", "Locked"});
    cellPart.At({0, 1}, {}, cellSize)
        .With("UIImage", Plate(card, 36, shadow))
        .With("UIMyPlayMapCell",
              R"({"_fsmController":"State","_name":"Name","_image":"Window/Image","_price":"State/Locked/Price"})")
        .Add(ScreenPart("Window")
                 .At({0.5f, 1}, {0, -16}, {392, 210})
                 .With("UIImage", Plate(cell, 26, unseen))
                 .Add(ScreenPart("Image")
                          .At({0.5f, 0.5f}, {}, {210, 210})
                          .With("RawImage", R"({"RaycastTarget":false})")))
        .Add(Told("Name", {text, 34, "MiddleLeft"}).At({0, 0}, {24, 82}, {376, 56}))
        .Add(std::move(state));
    return std::move(CallsOnClick(cellPart, mapCell, "HandleOnClick"));
}

ScreenPart ChoiceCell() {
    ScreenPart choice("");
    choice.At({0, 1}, {}, {580, 220})
        .With("UIImage", Plate(card, 36, shadow))
        .With("UIPlayMapCreateCell", R"({"_nameText":"Name","_descText":"Text"})")
        .Add(Told("Name", {text, 42, "MiddleLeft"}).At({0, 1}, {36, -24}, {508, 64}))
        .Add(Lines("Text", {muted, 30, "UpperLeft"}).Fill({72, 124}, {0, -38}));
    return std::move(CallsOnClick(choice, ".:UIPlayMapCreateCell", "HandleOnClick"));
}

ScreenPart MapsButton() {
    ScreenPart button("");
    button.Fill()
        .With("UIImage", Plate(blue, 40, shadow))
        .With("UIMyPlayMapButtonPresenter", "{}")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {26, 0}, {46, 46}).With("UIImage", Picture("Glyph_EditorTest", white)))
        .Add(Says("Text", "MyMaps.Title", {white, 34}).Fill({112, 20}, {28, 0}));
    return std::move(CallsOnClick(button, ".:UIMyPlayMapButtonPresenter", "HandleOnClick"));
}

const RegisterScreens myMaps([](ScreenFolder& screens) {
    ScreenPart list("Body"), choices("Body");
    list.Add(std::move(Grid("Maps", "UIMyPlayMapCell", 4).Fill()))
        .Add(Told("Count", {muted, 36, "MiddleRight"}).At({1, 1}, {0, 100}, {200, 56}));
    choices.Add(std::move(Grid("Choices", "UIPlayMapCreateCell", 3).Fill()));
    screens.Add(
        "UIMyPlayMapListPanel",
        Panel("UIMyPlayMapListPresenter", R"({"_listView":"Content/Body/Maps","_slotCountText":"Content/Body/Count"})",
              "MyMaps.Title", std::move(list)));
    screens.Add("UIPlayMapCreatePanel", Panel("UIPlayMapCreatePanel", R"({"_gridView":"Content/Body/Choices"})",
                                              "MyMaps.New", std::move(choices), {Currency::BlockPiece}));
    screens.Add("UIMyPlayMapCell", MapCell());
    screens.Add("UIPlayMapCreateCell", ChoiceCell());
    screens.Add("UIMyPlayMapButton", MapsButton());
});

}

}
