/*
 * Takes announcements from the queue of the communication behaviour and shows them one at a time.
 * The update starts a load only if a text waits, no ticker stands and the load before has
 * completed. The loaded template is then set up in the notice layer and kept in a handle, which
 * holds back the next text until that ticker has gone.
 */
#include "Features/MultiPlay/Screens/Talk/UIMultiPlayAnnouncementTickerDaemon.h"

#include "Base/Types/KeySets.h"
#include "Data/Texts/RichTextHelper.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/MultiPlay/Screens/Talk/MultiPlayChatLog.h"
#include "Framework/System/UILayerManager.h"
#include "Game/Modes/ModeParts.h"

namespace Nimb::Game {

namespace {
const RegisterModePart<UIMultiPlayAnnouncementTickerDaemon> registeredAnnouncementTicker(GameModeKeys::MultiPlay);
}

void UIMultiPlayAnnouncementTickerDaemon::TryDisplayAnnouncementTicker() {
    auto& waiting = _communicationBehaviour->MultiPlayPublicMessageQueue();
    // Both checks are needed: during the load there is no ticker yet, and after it the ticker
    // alone holds the others back.
    if (_tickerPresenter || !_loading.IsCompleted() || waiting.empty()) return;
    std::string notice = std::move(waiting.front());
    waiting.pop();
    _loading = OpenAnnouncementTickerAsync(std::move(notice));
}

Task<> UIMultiPlayAnnouncementTickerDaemon::OpenAnnouncementTickerAsync(std::string notice) {
    const auto* original =
        co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<SceneObject>("UIPlayMapAnnouncementTicker"));
    RectTransform& layer = (*_layerManager)[Framework::UILayerType::Notice];
    _tickerPresenter = Templates::Instantiate(*original, &layer, *_container);
    _tickerPresenter->GetComponentInChildren<UIText>()->Text = RichTextHelper::AsWritten(notice);
}

void UIMultiPlayAnnouncementTickerDaemon::OnDestroy() { Destroy(_tickerPresenter.Get()); }

void UIMultiPlayAnnouncementTickerDaemon::Describe(ComponentRecord<UIMultiPlayAnnouncementTickerDaemon>& record) {
    using Self = UIMultiPlayAnnouncementTickerDaemon;
    record.Injects<&Self::_communicationBehaviour, &Self::_layerManager, &Self::_container>();
}

}
