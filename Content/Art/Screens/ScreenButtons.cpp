/*
 * Builds buttons and the JSON that ties them to what they do. Call writes one target and
 * operation, and both CallsOnClick and Triggers wrap it in the list their component reads. The
 * functions that take a ScreenPart& change it in place and return the same part for chaining,
 * while the others build a new part. Pipe, Pipes and ConnectPipes do the like for pipelines: one
 * definition, a list of them, and the components that run it.
 */
#include "Content/Art/Screens/ScreenKit.h"

#include <fmt/format.h>
#include <fmt/ranges.h>

namespace Nimb::Content::ScreenKit {

namespace {

ScreenPart ButtonPlate(std::string_view name, std::string_view color, std::string_view target,
                       std::string_view operation, Vector2 size) {
    ScreenPart button{std::string(name)};
    button.At({0.5f, 0.5f}, {}, size).With("UIImage", Plate(color, 34, shadow));
    return std::move(CallsOnClick(button, target, operation));
}

}

ScreenPart MainButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                      std::string_view operation, Vector2 size) {
    return ButtonPlate(name, color, target, operation, size).Add(Says("Label", key, {white, 40}).Fill({48, 16}));
}

ScreenPart PriceButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                       std::string_view operation, Vector2 size) {
    // The price tag takes 174 from the right end, 150 of width and 24 of margin. With this room
    // the label stops 194 from that end, so 20 lies between them.
    constexpr float room = 170;
    return ButtonPlate(name, color, target, operation, size)
        .With("HastyTapFilter", "{}")
        .Add(Says("Label", key, {white, 40}).Fill({48 + room, 16}, {-room / 2, 0}))
        .Add(PriceTag());
}

ScreenPart ActionButton(std::string_view name, std::string_view key, std::string_view color, std::string_view target,
                        std::string_view operation, float room) {
    ScreenPart button{std::string(name)};
    button.With("UIImage", Plate(color, 32, shadow))
        .Add(Says("Label", key, {white, 40}).Fill({48 + room, 16}, {-room / 2, 0}));
    return std::move(CallsOnClick(button, target, operation));
}

ScreenPart PriceTag() {
    // The icon covers 10 to 58 and the amount 64 to 140 of the 150, so a wider icon would run into
    // the number.
    return ScreenPart("Price")
        .At({1, 0.5f}, {-24, 0}, {150, 64})
        .With("UIImage", Plate("#15242F50", 32, unseen))
        .With("UIElementPrice", fmt::format(R"({{"_currencyIcon":"@/Icon","_amountText":"@/Amount","_enoughColor":"{}",
"_overrideNotEnoughColor":true,"_notEnoughColor":"#FFC9C2FF"}})",
                                            white))
        .Add(ScreenPart("Icon")
                 .At({0, 0.5f}, {10, 0}, {48, 48})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"))
        .Add(ScreenPart("Amount")
                 .At({0, 0.5f}, {64, 0}, {76, 46})
                 .With("UIText", FittingWords(white, 34, "MiddleCenter")));
}

ScreenPart SignButton(std::string_view name, std::string_view sign, std::string_view target, std::string_view operation,
                      float size) {
    ScreenPart button{std::string(name)};
    // Corner and glyph grow with the size: 100 gives a corner of 31 and a glyph of 42. The offset
    // is zero, so a caller sets the place with another At.
    button.At({0, 1}, {}, {size, size})
        .With("UIImage", Plate(card, size * 0.31f, shadow))
        .Add(Glyph(sign, blue, size * 0.42f));
    return std::move(CallsOnClick(button, target, operation));
}

// "@" is the part itself, so its own image is the button's graphic. Callers that pass a local part
// must move or copy the result out, never keep the reference.
ScreenPart& CallsOnClick(ScreenPart& part, std::string_view target, std::string_view operation) {
    return part.With("Button",
                     fmt::format(R"({{"TargetGraphic":"@","OnClick":{{"calls":[{}]}}}})", Call(target, operation)));
}

ScreenPart& PaysOnClick(ScreenPart& part, std::string_view target, std::string_view operation) {
    return CallsOnClick(part, target, operation).With("HastyTapFilter", "{}");
}

// The component is added to the part and is also the target of the click, so operation must be one
// it knows. name becomes the Id in the scene register, not the name of the part.
ScreenPart& MakeButton(ScreenPart& part, std::string_view name, std::string_view component, std::string_view fields,
                       std::string_view operation) {
    return CallsOnClick(part, fmt::format("@:{}", component), operation)
        .With(component, fields)
        .With("SceneObjectRegisterBehaviour", fmt::format(R"({{"Id":"{}"}})", name));
}

// One name gives three: "Shop" registers as ShopButton, is passed to UIHudButton as Shop, and
// opens the badge slot UIHudBadge_Shop.
ScreenPart& MakeHudButton(ScreenPart& part, std::string_view name) {
    return MakeButton(part, fmt::format("{}Button", name), "UIHudButton", fmt::format(R"({{"_name":"{}"}})", name))
        .Add(Slot(fmt::format("UIHudBadge_{}", name)).Fill());
}

// Both texts are pasted in without escaping, so neither may hold a quote or a backslash.
std::string Call(std::string_view target, std::string_view operation) {
    return fmt::format(R"({{"target":"{}","operation":"{}"}})", target, operation);
}

std::string Triggers(std::string_view target, std::string_view operation) {
    return fmt::format(R"({{"_actions":{{"calls":[{}]}}}})", Call(target, operation));
}

// processors goes between square brackets and may be empty or a list with commas. action stands
// alone as a value, so it must be complete JSON.
std::string Pipe(std::string_view plug, std::string_view processors, std::string_view action) {
    return fmt::format(R"({{"Plug":{{"type":"{}"}},"Processors":[{}],"Action":{}}})", plug, processors, action);
}

std::string Pipes(std::initializer_list<std::string> pipes) {
    return fmt::format(R"({{"_pipelineDefs":[{}]}})", fmt::join(pipes, ","));
}

// All three components sit on the same part and find each other through "@": the system reads the
// group, and the group lists the definitions.
ScreenPart ConnectPipes(ScreenPart part, std::initializer_list<std::string> pipes) {
    return part.With("PipelineDefComponent", Pipes(pipes))
        .With("PipelineDefGroupComponent", R"({"_pipelineDefBehaviours":["@"]})")
        .With("ScenePipelineSystemBehaviour", R"({"_pipelineDefGroup":"@"})");
}

}
