/*
 * Shows a picture during a dialogue and finishes when the player taps it. Both managers ignore
 * input while the picture loads, then let it through and wait for the tap. The box makes a new
 * layer for each prompt and removes it at the end, while the full image keeps its layer for the
 * next picture until Close.
 */
#include "Features/Dialogues/Pictures/DialogueImageLayers.h"

#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Assets/AssetCatalogUtils.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"

namespace Nimb::Game {

using Framework::InputIgnoreFlagScope;
using Framework::Placeholder;

namespace {

// At least as long it is seen before a tap counts.
constexpr double shortestLook = 0.3;

const RegisterComponent<UIDialogueImageLayer> registeredUIDialogueImageLayer;

Task<UIDialogueImageLayer*> MakeLayerAsync(std::string address, Handle<Transform> parent) {
    const auto* original =
        co_await Framework::AssetCatalogUtils::LoadTemplateAsync<UIDialogueImageLayer>(std::move(address));
    co_return Templates::Instantiate(original->Owner(), &*parent).GetComponent<UIDialogueImageLayer>();
}

}

Task<> UIDialogueImageLayer::SetImageAsync(std::string address, Placeholder placeholder) {
    return _image->SetCataloguedSpriteAsync(std::move(address), placeholder);
}

Task<> UIDialogueImageLayer::WaitForInputAsync() {
    // Starts afresh, so a tap from an earlier wait does not count.
    _tapped = {};
    return _tapped.GetTask();
}

void UIDialogueImageLayer::Describe(ComponentRecord<UIDialogueImageLayer>& record) {
    record.Fields<&UIDialogueImageLayer::_image>();
}

Task<> UIImageBoxManager::PromptAsync(std::string address, Transform& parent) {
    // Optional so that it can be released before the wait for the tap, which would otherwise be
    // ignored too.
    std::optional<InputIgnoreFlagScope> loading(std::in_place, _inputIgnoreFlag, *this);
    UIDialogueImageLayer& layer = *co_await MakeLayerAsync("UIImageBoxLayer", parent);
    // Removes the layer however the prompt ends, also when loading the picture fails.
    const Subscription gone([shown = Handle(layer.Owner())] { Destroy(shown.Get()); });
    const Task<> image = layer.SetImageAsync(std::move(address), Placeholder::Shown);
    // Both run side by side: a picture loaded in 0.1 seconds still takes 0.3, one that needs a
    // second takes just that.
    co_await IfAlive(layer, WhenAll(image, Delay(shortestLook)));
    loading.reset();
    co_await IfAlive(layer, layer.WaitForInputAsync());
}

Task<> UIFullImageManager::ShowAsync(std::string address, Transform& parent) {
    std::optional<InputIgnoreFlagScope> loading(std::in_place, _inputIgnoreFlag, *this);
    // The parent only matters when the layer is made; later calls reuse it where it is.
    if (!_instance) _instance = co_await MakeLayerAsync("UIFullImageLayer", parent);
    UIDialogueImageLayer& layer = *_instance;
    co_await IfAlive(layer, layer.SetImageAsync(std::move(address), Placeholder::Skipped));
    loading.reset();
    co_await IfAlive(layer, layer.WaitForInputAsync());
}

void UIFullImageManager::Close() {
    if (_instance) Destroy(&_instance->Owner());
    // Makes the next ShowAsync create a new layer.
    _instance = nullptr;
}

}
