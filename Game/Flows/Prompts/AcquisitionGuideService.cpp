/*
 * Turns a guide, a list of places in order of preference, into the first action that can be
 * carried out now. Providers are found by the type of an entry and kept after the first search.
 * TryGetAction makes the choice, and the execute methods build on it, adding alerts for the
 * player.
 */
#include "Game/Flows/Prompts/AcquisitionGuideService.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Texts/Keys/CommonTextKeys.h"
#include "Engine/Injection/Container.h"
#include "Framework/Screens/Notices/Alert.h"
#include "Framework/System/IFeatureLock.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Game {

// Fills the map on first use. While no provider is bound it stays empty, and each call searches
// again.
const AcquisitionGuideService::Providers& AcquisitionGuideService::GetProviders() const {
    if (!_providers.empty()) return _providers;
    for (auto* provider : _container.ResolveAll<IAcquisitionGuideActionProvider>()) {
        const AcquisitionGuideType type = provider->Type();
        // The first provider of a type stays. A later one for the same type is logged and ignored.
        if (_providers.TryAdd(type, provider).second) continue;
        DebugLogger("AcquisitionGuideService")
            .Error("AcquisitionGuideType " + LogText(type) + "에 대해 중복으로 Provider를 등록하려 했습니다.");
    }
    return _providers;
}

// An entry is passed over when its type has no provider or its provider offers no action. If that
// is so for the first two of three entries, the third one is used.
std::optional<AcquisitionGuideAction> AcquisitionGuideService::TryGetAction(const AcquisitionGuide& guide) const {
    if (_featureLock.IsLocked(FeatureType::AcquisitionGuide)) return std::nullopt;
    for (const AcquisitionGuideEntry& entry : guide) {
        auto* const* provider = GetProviders().Find(entry.Type);
        auto action = provider ? (*provider)->TryGetAction(entry) : std::nullopt;
        if (action) return AcquisitionGuideAction{entry, std::move(*action)};
    }
    return std::nullopt;
}

Task<bool> AcquisitionGuideService::TryExecuteAsync(AcquisitionGuide guide) {
    const std::optional<AcquisitionGuideAction> action = TryGetAction(guide);
    if (action) co_await action->ExecuteAsync();
    co_return action.has_value();
}

Task<bool> AcquisitionGuideService::ExecuteOrCommonErrorAlertAsync(AcquisitionGuide guide) {
    return ExecuteOrErrorAlertAsync(std::move(guide), AcquisitionGuideTextKeys::ErrorPleaseTryAgain);
}

Task<bool> AcquisitionGuideService::ExecuteOrErrorAlertAsync(AcquisitionGuide guide, TextKey errorAlert) {
    // TryGetAction checks the lock as well, but there it looks the same as having no open place.
    // Asking here first gives the player the alert that fits.
    if (_featureLock.IsLocked(FeatureType::AcquisitionGuide)) {
        _alert.Pop(TutorialTextKeys::AlertFeatureLocked);
        co_return false;
    }
    const bool isThere = co_await TryExecuteAsync(std::move(guide));
    // The action may take long, and this service may be gone when it ends, so its alert is used
    // only while it is alive.
    if (!isThere && IsAlive()) _alert.Pop(errorAlert);
    co_return isThere;
}

// Takes the text from the first entry with a provider, whether or not its place is open now, so a
// button can have its text even when TryGetAction finds nothing.
std::optional<TextKey> AcquisitionGuideService::TryGetActionButtonTextKey(const AcquisitionGuide& guide) const {
    for (const AcquisitionGuideEntry& entry : guide) {
        if (auto* const* provider = GetProviders().Find(entry.Type)) return (*provider)->ActionButtonTextKey();
    }
    return std::nullopt;
}

}
