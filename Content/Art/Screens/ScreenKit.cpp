#include "Content/Art/Screens/ScreenKit.h"

#include <fmt/format.h>

#include "Content/Art/Screens/BuildingCatalogParts.h"
#include "Content/Art/Screens/CelebrationParts.h"

namespace Nimb::Content::ScreenKit {

namespace {

struct Purse {
    const char *Name, *Sign;
    std::string_view Color;
};
constexpr Purse purses[] = {
    {"GreenEssence", "Essence", green}, {"BlockPiece", "Block", orange}, {"Crystal", "Crystal", "#3FA7F0FF"}};

ScreenPart TitlePlate(std::string_view key) {
    constexpr float width = 420;
    return ScreenPart("Title")
        .At({0, 1}, {156, -44}, {width, barHeight})
        .With("UIImage", Plate(paper, barHeight / 2, shadow))
        .Add(Says("Text", key, {text, 34}).Fill({56, 16}));
}

// Chosen or not.
std::string ShowsState(int state) {
    return fmt::format(
        R"({{"calls":[{{"target":"@:SimpleFSMController","operation":"SetStateWithoutTransition","argument":{}}}]}})",
        state);
}

ScreenPart Tab(const TabPlan& plan, Vector2 size) {
    return ScreenPart(std::string(plan.Name))
        .At({0, 1}, {}, size)
        .With("UIImage", Plate(inner, size.y * 0.45f))
        .With("Button", R"({"TargetGraphic":"@"})")
        .With("UIElementTabButton",
              fmt::format(R"({{"_button":"@","_new":"@/New","_greenDot":"@/Free","_onSelect":{},"_onDeselect":{}}})",
                          ShowsState(1), ShowsState(0)))
        .With("SimpleFSMController",
              TwoStates({"@:SimpleFSMGraphicColor", "@/Text:SimpleFSMGraphicColor", "@/Sign:SimpleFSMGraphicColor"}))
        .With("SimpleFSMGraphicColor", TwoColors(inner, blue))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {22, 0}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", plan.Sign), white))
                 .With("SimpleFSMGraphicColor", TwoColors(calm, white)))
        .Add(Says("Text", plan.Key, {text, 30, "MiddleLeft"})
                 .At({0, 0.5f}, {76, 0}, {size.x - 96, 48})
                 .With("SimpleFSMGraphicColor", TwoColors(text, white)))
        .Add(Dot("New", red))
        .Add(Dot("Free", green));
}

ScreenPart ScrollView(std::string_view name, std::string_view component, std::string_view fields, ScreenPart content) {
    ScreenPart view("View");
    view.Fill().With("RectangleMask", "{}").Add(std::move(content));
    ScreenPart scroll{std::string(name)};
    scroll.With("TouchArea", "{}")
        .With("ScrollRect", R"({"Content":"@/View/Content","Viewport":"@/View","Horizontal":false})");
    if (!component.empty()) scroll.With(component, fields);
    return std::move(scroll.Add(std::move(view)));
}

ScreenPart ButtonPlate(std::string_view name, std::string_view color, std::string_view target,
                       std::string_view operation, Vector2 size) {
    ScreenPart button{std::string(name)};
    button.At({0.5f, 0.5f}, {}, size).With("UIImage", Plate(color, 34, shadow));
    return std::move(CallsOnClick(button, target, operation));
}

}

ScreenPart Image(std::string_view name) {
    return ScreenPart(std::string(name))
        .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})")
        .With("UIElementImageAsync", R"({"_image":"@"})");
}

ScreenPart Panel(std::string_view component, std::string_view fields, std::string_view titleKey, ScreenPart body,
                 std::initializer_list<Currency> purse) {
    constexpr float room = 152;
    ScreenPart content("Content");
    content.Add(TitlePlate(titleKey)).Add(std::move(body.Fill({edge * 2, room + edge}, {0, -(room - edge) / 2})));
    std::string pipes;
    float right = -44;
    for (const Currency currency : purse) {
        const auto& [name, sign, color] = purses[static_cast<int>(currency)];
        content.Add(Amount(name, sign, color, {right, -55}));
        right -= 262;
        const std::string action =
            fmt::format(R"({{"type":"SetCurrencyTextWithTweenActionDef","Text":"Content/{}/Amount"}})", name);
        pipes += (pipes.empty() ? "" : ",") + Pipe(fmt::format("{}ChangePlugDef", name), "", action);
    }
    ScreenPart panel = BuildingCatalogParts::Panel(component, fields, std::move(content));
    if (pipes.empty()) return panel;
    return panel.With("PipelineDefComponent", Pipes({pipes}))
        .With("PipelineDefGroupComponent", R"({"_pipelineDefBehaviours":["."]})")
        .With("ScenePipelineSystemBehaviour", R"({"_pipelineDefGroup":"."})");
}

ScreenPart Popup(std::string_view component, std::string_view fields, ScreenPart card) {
    return ScreenPart("").Fill().With("PopupConfigBehaviour", "{}").With(component, fields).Add(std::move(card));
}

ScreenPart Card(Vector2 size, std::string_view titleKey) {
    ScreenPart close("Close"), paper("Card");
    close.At({1, 1}, {-36, -36}, {76, 76})
        .With("UIImage", Plate(inner, 38))
        .Add(ScreenPart("Touch").Fill({-28, -28}).With("TouchArea", "{}"))
        .Add(Glyph("Close", text, 40));
    paper.At({0.5f, 0.5f}, {}, size).With("UIImage", Plate(card, 44, shadow));
    if (!titleKey.empty()) {
        paper.Add(Says("Title", titleKey, {text, 46, "MiddleLeft"}).At({0, 1}, {56, -36}, {size.x - 240, 76}));
    }
    return paper.Add(std::move(MakeButton(close, "CloseButton", "PopupCloseActionBehaviour", "{}", "Execute")));
}

ScreenPart Tabs(std::string_view name, std::initializer_list<TabPlan> plans, TabPlace place, Vector2 size) {
    constexpr float spacing = 12;
    ScreenPart tabs{std::string(name)};
    std::string list;
    for (const TabPlan& plan : plans) {
        list += fmt::format(R"({}"@/{}")", list.empty() ? "" : ",", plan.Name);
        tabs.Add(Tab(plan, size));
    }
    const float count = static_cast<float>(plans.size());
    const bool isColumn = place == TabPlace::AtTheLeft;
    const Vector2 whole{isColumn ? size.x : (size.x + spacing) * count - spacing,
                        isColumn ? (size.y + spacing) * count - spacing : size.y};
    return tabs.At({0, 1}, {edge, -132}, whole)
        .With(isColumn ? "VerticalLayoutGroup" : "HorizontalLayoutGroup",
              fmt::format(R"({{"ChildAlignment":"UpperLeft","Spacing":{},"ControlWidth":false,"ControlHeight":false}})",
                          spacing))
        .With("UIElementTabButtonGroup", fmt::format(R"({{"_tabs":[{}]}})", list));
}

ScreenPart Row(std::string_view name, Vector2 size) {
    return ScreenPart(std::string(name)).At({0, 1}, {}, size).With("UIImage", Plate(inner, 28));
}

ScreenPart List(std::string_view name, std::string_view original, float spacing) {
    return ScrollView(name, "ListView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"{}","Padding":{}}}]}})", original, spacing),
                      ScreenPart("Content").At({0, 1}, {}, {100, 100}));
}

ScreenPart Grid(std::string_view name, std::string_view original, int columns, Vector2 spacing) {
    return ScrollView(name, "GridView",
                      fmt::format(R"({{"ItemTemplates":[{{"Original":"{}"}}],"FixedCount":{},"ItemPadding":[{},{}],
"Padding":{{"Left":8,"Right":8,"Top":12,"Bottom":24}}}})",
                                  original, columns, spacing.x, spacing.y),
                      ScreenPart("Content").At({0, 1}, {}, {100, 100}));
}

ScreenPart Scroll(std::string_view name, ScreenPart content) { return ScrollView(name, "", "", std::move(content)); }

ScreenPart Gauge(std::string_view name, Vector2 size, std::string_view color) {
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, size)
        .With("UIImage", Plate("#D5DEE6FF", size.y / 2, unseen))
        .Add(ScreenPart("Fill").Fill().With(
            "SlicedFilledImage",
            fmt::format(R"({{"Color":"{}","CornerRadius":{},"RaycastTarget":false}})", color, size.y / 2)));
}

ScreenPart RewardTile(std::string_view name, float size) {
    const auto meshView = [&](std::string_view part, std::string_view component, float scale, float height) {
        return CelebrationParts::MeshView(part, component, "{}", scale, height);
    };
    return ScreenPart(std::string(name))
        .At({0.5f, 0.5f}, {}, {size, size})
        .With("UIImage", Plate(cell, size * 0.18f))
        .With("UIContentsLoaderItemInfo",
              R"({"_icon":"@/Icon","_blockIcon":"@/Block","_costumeIcon":"@/Costume","_amount":"@/AmountPlate"})")
        .Add(Image("Icon").Fill({size * 0.26f, size * 0.26f}))
        .Add(meshView("Block", "UIContentsLoaderBlockMesh", 0.29f, -0.42f))
        .Add(meshView("Costume", "UIContentsLoaderCostume", 0.4f, -0.75f))
        .Add(ScreenPart("AmountPlate")
                 .At({1, 0}, {4, -4}, {size * 0.62f, size * 0.27f})
                 .Hidden()
                 .With("UIImage", Plate("#1F3140E8", size * 0.135f, unseen))
                 .With("UIElementAmount", R"({"Text":"@/Amount","keepColor":true})")
                 // As wide as the number, so that most of the picture stays in sight.
                 .With("HorizontalLayoutGroup", fmt::format(R"({{"ChildAlignment":"MiddleCenter","ControlHeight":false,
"Padding":{{"Left":{0},"Right":{0}}}}})",
                                                            static_cast<int>(size * 0.08f)))
                 .With("ContentSizeFitter", R"({"HorizontalFit":"PreferredSize"})")
                 .Add(ScreenPart("Amount").With("UIText", Words("", white, size * 0.18f, "MiddleCenter"))));
}

ScreenPart MainButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                      std::string_view operation, Vector2 size) {
    return ButtonPlate(name, color, target, operation, size).Add(Says("Label", key, {white, 40}).Fill({48, 16}));
}

ScreenPart PriceButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                       std::string_view operation, Vector2 size) {
    constexpr float room = 170;
    return ButtonPlate(name, color, target, operation, size)
        .Add(Says("Label", key, {white, 40}).Fill({48 + room, 16}, {-room / 2, 0}))
        .Add(ScreenPart("Price")
                 .At({1, 0.5f}, {-24, 0}, {150, 64})
                 .With("UIImage", Plate("#15242F50", 32, unseen))
                 .With("UIElementPrice", R"({"_currencyIcon":"@/Icon","_amountText":"@/Amount",
"_enoughColor":"#FFFFFFFF","_overrideNotEnoughColor":true,"_notEnoughColor":"#FFC9C2FF"})")
                 .Add(ScreenPart("Icon")
                          .At({0, 0.5f}, {10, 0}, {48, 48})
                          .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
                 .Add(Told("Amount", {white, 34}).At({0, 0.5f}, {64, 0}, {76, 46})));
}

ScreenPart SignButton(std::string_view name, std::string_view sign, std::string_view target, std::string_view operation,
                      float size) {
    ScreenPart button{std::string(name)};
    button.At({0, 1}, {}, {size, size})
        .With("UIImage", Plate(card, size * 0.31f, shadow))
        .Add(Glyph(sign, blue, size * 0.42f));
    return std::move(CallsOnClick(button, target, operation));
}

}
