/*
 * Opens the detail popup for a published blueprint and fills it once it is open.
 */
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupOpener.h"

#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailPopupPresenter.h"
#include "Game/Flows/PopupViews.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Game {

Task<> BlueprintDetailPopupOpener::OpenAsync(std::shared_ptr<BlueprintRecord> blueprint, UserInfoRecord originMaker,
                                             NameEditable nameEditable) {
    // Also null when the blueprint itself is null. The check comes before the popup opens, so a
    // wrong type leaves no empty popup behind; whoever awaits the task gets the exception.
    auto published = std::dynamic_pointer_cast<PublishedBlueprintRecord>(blueprint);
    if (!published) throw InvalidOperationException("적당한 도면 타입이 아닙니다.");
    auto* popup =
        co_await PopupViews::OpenAsync<UIBlueprintDetailPopupPresenter>(_popupOpener, "UIBlueprintDetailPopup");
    popup->LoadContents(std::move(published), std::move(originMaker), nameEditable);
}

}
