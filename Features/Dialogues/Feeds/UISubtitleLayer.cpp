/*
 * Types subtitles into a layer that is loaded on demand and destroyed when it leaves. No tap is
 * needed, as a line is over as soon as its typing ends.
 */
#include "Features/Dialogues/Feeds/UISubtitleLayer.h"

#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Assets/AssetCatalogUtils.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UISubtitleLayer> registeredUISubtitleLayer;

}

void UISubtitleLayer::HideSubtitle() {
    _subtitleContainer->SetActive(false);
    // Typing ends before the text is cleared, so that no rest of the old line follows.
    _subtitle->Skip();
    _subtitle->GetComponent<UIText>()->Text.clear();
}

Task<> UISubtitleLayer::PlayEnterAsync() {
    Owner().SetActive(true);
    return {};
}

Task<> UISubtitleLayer::PlayExitAsync() {
    Destroy(&Owner());
    return {};
}

Task<> UISubtitleLayer::PresentAsync(std::string text) {
    ShowSubtitle();
    _subtitle->TypeText(text);
    // Watches the typer through a handle and not through the layer, so the wait also ends when the
    // typer is destroyed.
    return WaitWhile([typer = _subtitle] { return typer && typer->IsTyping(); });
}

void UISubtitleLayer::Describe(ComponentRecord<UISubtitleLayer>& record) {
    using Self = UISubtitleLayer;
    record.Fields<&Self::_subtitle, &Self::_subtitleContainer>();
}

Task<UISubtitleLayer*> UISubtitleManager::InstantiateAsync(Handle<Transform> parent) {
    // Lives as long as this coroutine, so the flag is held through the loading and until the layer
    // exists.
    const Framework::InputIgnoreFlagScope loading(_inputIgnoreFlag, *this);
    const auto* original = co_await Framework::AssetCatalogUtils::LoadTemplateAsync<UISubtitleLayer>("UISubtitleLayer");
    co_return Templates::Instantiate(original->Owner(), &*parent).GetComponent<UISubtitleLayer>();
}

}
