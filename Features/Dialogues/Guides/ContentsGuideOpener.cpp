/*
 * Shows the guide for a key in a popup and waits until that popup is gone, with an event on the
 * bus before and after the wait. The action behaviour does the same from a scene, with the key and
 * the flag taken from its fields.
 */
#include "Features/Dialogues/Guides/ContentsGuideOpener.h"

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/Dialogues/Guides/UIContentsGuidePresenter.h"
#include "Model/Events/GameEventBus.h"

namespace Nimb::Game {

namespace {

constexpr DebugLogger contentsGuideOpenerLogger("ContentsGuideOpener");
const RegisterComponent<OpenContentsGuideActionBehaviour> registeredOpenContentsGuideActionBehaviour;

}

Task<> ContentsGuideOpener::OpenAsync(ContentsGuideKey key, bool canCloseOnAnyPage) {
    // A guide without pages counts as missing. Neither event is sent then.
    if (!_contentsGuideTable.ContainsKey(key) || _contentsGuideTable[key].Pages.empty())
        co_return contentsGuideOpenerLogger.KeyNotFound(key);
    const auto* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("UIContentsGuidePopup");
    const Handle<SceneObject> popup = Templates::Instantiate(*original, &_root, _diContainer);
    popup->GetComponent<UIContentsGuidePresenter>()->LoadContents(key, canCloseOnAnyPage);
    _gameEventBus.OnContentsGuideOpen(key);
    // The handle turns false when the popup is destroyed, so merely deactivating it does not end
    // the wait.
    co_await WaitWhile([=] { return static_cast<bool>(popup); });
    _gameEventBus.OnContentsGuideClose(key);
}

void OpenContentsGuideActionBehaviour::Describe(ComponentRecord<OpenContentsGuideActionBehaviour>& record) {
    using Self = OpenContentsGuideActionBehaviour;
    record.Extends<ActionBehaviour>();
    record.Fields<&Self::_key, &Self::_canCloseOnAnyPage>();
    record.Injects<&Self::_contentsGuideOpener>();
}

}
