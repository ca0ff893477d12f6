/*
 * Looks up the village's fountain and, if there is one, pushes its panel and fills it with the
 * record.
 */
#include "Features/Production/Fountain/CoinFountainDetailPanelOpener.h"

#include "Base/Types/BuildingKeys.h"
#include "Features/Production/Fountain/UICoinFountainDetailPanelPresenter.h"
#include "Framework/Screens/Panels/PooledPanelOpener.h"
#include "Model/Records/Buildings/SegmentRecordSet.h"

namespace Nimb::Game {

Task<> CoinFountainDetailPanelOpener::OpenAsync() {
    // The shared pointer keeps the record alive while the panel is being pushed, since it is used
    // after the wait.
    const std::shared_ptr<SegmentRecord> fountain = _segments.TryGetFirst(BuildingKeys::CoinFountain);
    if (!fountain) co_return;
    auto* panel = co_await _panels.PushAsync<UICoinFountainDetailPanelPresenter>("UICoinFountainPanel");
    panel->LoadContents(*fountain);
}

}
