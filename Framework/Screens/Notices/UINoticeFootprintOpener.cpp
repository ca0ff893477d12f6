/*
 * Loads the welcome notice, puts it on the popup layer and follows its stamp until the gain effect
 * is over. PlayAsync shows the notice, whose stamp callback leads to StartGainEffAsync; that sets
 * _isCompleted, which AllCompleteAsync waits for. PlayAsync has to be called before
 * AllCompleteAsync, because it resets the flag that an earlier run may have left true.
 */
#include "Framework/Screens/Notices/UINoticeFootprintOpener.h"

#include "Base/Scenes/Particles.h"
#include "Base/Scenes/Triggers.h"
#include "Data/Texts/Keys/SocialTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Rendering/ParticleSystem.h"
#include "Engine/Tasks/Await.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/System/UILayerManager.h"

namespace Nimb::Framework {

Task<> UINoticeFootprintOpener::PlayAsync(std::string userName, bool alreadyVisited, CancellationToken token) {
    _isCompleted = false;
    const SceneObject* original = co_await AssetCatalog::Instance().LoadAsync<SceneObject>("UINoticeFootprint");
    // The player may have left, or the opener may be gone, while the asset was loading. Either
    // ends the task here, before anything is shown.
    token.ThrowIfRequested();
    if (!IsAlive()) throw OperationCancelledException();
    Show(*original, userName, alreadyVisited);
    // Captures the notice of this run and not the member, so a late cancellation can't destroy a
    // newer notice.
    _leaving = token.Register([notice = _footprint] {
        if (notice) Destroy(&notice->Owner());
    });
    if (!alreadyVisited) _soundPlayer.PlayOneShot("event:/se/roaming_mode/cityrating_visit_stamp");
}

void UINoticeFootprintOpener::Show(const SceneObject& original, const std::string& userName, bool alreadyVisited) {
    // Who hurries on is welcomed at the next village already.
    if (_footprint) Destroy(&_footprint->Owner());
    SceneObject& notice = Templates::Instantiate(original, &_uiLayerManager[UILayerType::Popup]);
    // Above the village that it welcomes to, and out of the way of fingers.
    notice.GetRectTransform().SetAnchorMin({0.5f, 0.76f});
    notice.GetRectTransform().SetAnchorMax({0.5f, 0.76f});
    notice.GetOrAddComponent<CanvasGroup>().BlocksRaycasts = false;
    _footprint = notice.GetComponent<UINoticeFootprint>();
    _footprint->LoadContents(
        TextRepoUtils::Format(_textRepo, SocialTextKeys::VisitSomeoneVillage, userName),
        [opener = Handle(this)](Vector2 startPos, bool visited) {
            if (opener) opener->StartGainEff(startPos, visited);
        },
        alreadyVisited);
    // Tied to the destruction of the notice, so the close is reported also when the token or a
    // newer notice removes it.
    notice.AddComponent<OnDestroyTriggerBehaviour>().AddAction([opener = Handle(this)] {
        if (opener && opener->_listener) opener->_listener->OnFootprintNoticeClose();
    });
}

Task<> UINoticeFootprintOpener::StartGainEffAsync(Vector2 startPos, bool alreadyVisited) {
    // A repeat visit plays no effect and is complete at once; a first visit is complete after both
    // awaited ends.
    if (!alreadyVisited) {
        const auto [first, last] = FirstDieLastDie(_effectPlayer.Play(GainEffectType::FootPrint, startPos, 1, 1));
        co_await first;
        co_await last;
    }
    _isCompleted = true;
}

Task<> UINoticeFootprintOpener::AllCompleteAsync(CancellationToken token) {
    // Wakes for a destroyed opener too, since the flag might then never be set. The check below
    // turns that case into a cancellation.
    co_await WaitUntil([this] { return _isCompleted || !IsAlive(); }, std::move(token));
    if (!IsAlive()) throw OperationCancelledException();
}

}
