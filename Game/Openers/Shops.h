#pragma once

#include <functional>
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
    // Whether the shop is open at this tab, above all other panels.
    virtual bool IsShown(CashShopTabKey tabKey) const = 0;
    // Shows the packages of this group, and the next of them in large if it has more to tell.
    virtual Task<> OpenAndFocusAsync(MerchandiseGroupKey groupKey, VisitCashShopSource source) = 0;
};

struct AcquisitionGuideAction {
    AcquisitionGuideEntry Entry;
    std::function<Task<>()> ExecuteAsync;
};

struct IAcquisitionGuideService {
    virtual ~IAcquisitionGuideService() = default;
    virtual bool CanExecute(const AcquisitionGuide& guide) const = 0;
    // False when there is no way.
    virtual Task<bool> TryExecuteAsync(AcquisitionGuide guide) = 0;
    // The player hears of it when there is no way.
    virtual Task<bool> ExecuteOrCommonErrorAlertAsync(AcquisitionGuide guide) = 0;
    virtual Task<bool> ExecuteOrErrorAlertAsync(AcquisitionGuide guide, TextKey errorAlert) = 0;
    // The first way that is open now.
    virtual std::optional<AcquisitionGuideAction> TryGetAction(const AcquisitionGuide& guide) const = 0;
    // What a button says that leads to the first place known here, whether or not the way is open.
    virtual std::optional<TextKey> TryGetActionButtonTextKey(const AcquisitionGuide& guide) const = 0;
};

}
