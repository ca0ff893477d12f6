/*
 * Registers the tooltip openers and their helpers in a container. The tooltip layer is resolved
 * once and given to each binding that creates objects under it, so UILayerManager has to be
 * resolvable before this runs.
 */
#include "Framework/Widgets/WidgetInstaller.h"

#include "Data/Texts/TimeSpanFormatter.h"
#include "Engine/Injection/Container.h"
#include "Framework/System/BackKey/BackKeyManager.h"
#include "Framework/System/UILayerManager.h"
#include "Framework/Widgets/Currencies/TopCurrencyListOpener.h"
#include "Framework/Widgets/Items/NotEnoughTooltipOpener.h"
#include "Framework/Widgets/Items/UIItemDetailTooltipManager.h"
#include "Framework/Widgets/Items/UIItemSimpleTooltipOpener.h"
#include "Framework/Widgets/Tooltips/TooltipPositionControllerProvider.h"
#include "Framework/Widgets/Tooltips/UICommonTooltipOpener.h"

namespace Nimb::Framework {

void WidgetInstaller::InstallBindings(Container& container) {
    // std::ref passes the layer itself through the arguments and not a copy; the container is
    // handed on in the same way.
    const auto root = std::ref(container.Resolve<UILayerManager>()[UILayerType::Tooltip]);
    // A formatter that was bound earlier is kept, so one's own has to be bound before this call.
    if (!container.HasBinding<TimeSpanFormatter>()) container.BindSingle<TimeSpanFormatter>();
    container.BindSingle<TooltipPositionControllerProvider>().WithArguments(root);
    container.BindSingle<UITooltipOpener>().WithArguments(std::ref(container), root);
    container.BindSingle<UICommonTooltipOpener>();
    container.BindSingle<UIItemSimpleTooltipOpener>().WithArguments(std::ref(container), root);
    container.BindSingle<UIItemDetailTooltipManager>().WithArguments(std::ref(container), root);
    container.BindInterfacesSingle<NotEnoughTooltipOpener>();
    container.BindSingle<TopCurrencyListOpener>().WithArguments(std::ref(container));
}

}
