/*
 * Loads the assets that give the achievement board its look in a season. PreloadAllAsync starts
 * one LoadAsync for each of three addresses, and each writes its result into a handle of its own,
 * so callers should wait for the whole task before reading them.
 */
#include "Features/LiveOps/Achievements/Board/AchievementBoardDesignSettings.h"

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Achievements/AchievementTables.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/IfAlive.h"

namespace Nimb::Game {

namespace {
const RegisterSettings<AchievementBoardPopupColorCatalog> registeredAchievementBoardPopupColorCatalog;
}

void AchievementBoardPopupColorCatalog::Describe(Record<AchievementBoardPopupColorCatalog>& record) {
    using Self = AchievementBoardPopupColorCatalog;
    record.Fields<&Self::TabColorLeft, &Self::TabColorRight, &Self::TabContentsBackground>();
}

// The member pointer names the handle to fill and also settles T, so each address is loaded as the
// type of its handle.
template <class T>
Task<> AchievementBoardDesignSettings::LoadAsync(std::string address,
                                                 Handle<T> AchievementBoardDesignSettings::* place) {
    try {
        T* loaded = co_await IfAlive(*this, AssetCatalog::Instance().LoadAsync<T>(std::move(address)));
        this->*place = loaded;
    } catch (const OperationCancelledException&) {
        // Cancellation is passed on to the caller instead of being logged as a failed load.
        throw;
    } catch (...) {
        // Other failures end here, so one asset that can't be loaded doesn't fail the WhenAll for
        // the rest. Its handle keeps its former value.
        DebugLogger("AchievementBoardDesignSettings").Exception(std::current_exception());
    }
}

Task<> AchievementBoardDesignSettings::PreloadAllAsync() {
    using Self = AchievementBoardDesignSettings;
    return WhenAll(LoadAsync(_info.OverwriteAchievementPointIconAsset, &Self::AchievementPointIcon),
                   LoadAsync(_info.SeasonBackgroundAsset, &Self::BackgroundImage),
                   LoadAsync(_info.SeasonColorAsset, &Self::ColorCatalog));
}

}
