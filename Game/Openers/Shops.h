#pragma once

#include <optional>

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/ShopTypes.h"
#include "Data/Tables/Shops/CashShopTabTable.h"
#include "Data/Texts/TextKeys.h"
#include "Engine/Tasks/Task.h"
#include "Game/Openers/Fwd.h"

// Where the player gets what he lacks.
namespace Nimb::Game {

struct ICashShopOpener {
    virtual ~ICashShopOpener() = default;
    // Gives the panel, or null when the shop stays closed.
    virtual Task<SceneObject*> OpenAsync(VisitCashShopSource source, std::optional<CashShopTabKey> tabKey) = 0;
};

struct IAcquisitionGuideService {
    virtual ~IAcquisitionGuideService() = default;
    virtual bool CanExecute(const AcquisitionGuide& guide) const = 0;
    // False when there is no way.
    virtual Task<bool> TryExecuteAsync(AcquisitionGuide guide) = 0;
    // The player hears of it when there is no way.
    virtual Task<bool> ExecuteOrCommonErrorAlertAsync(AcquisitionGuide guide) = 0;
    virtual Task<bool> ExecuteOrErrorAlertAsync(AcquisitionGuide guide, TextKey errorAlert) = 0;
    // The kind of place that the guide leads to now.
    virtual std::optional<AcquisitionGuideType> TryGetActionType(const AcquisitionGuide& guide) const = 0;
};

}
