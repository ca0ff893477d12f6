/*
 * Joins the gathering of a package's rewards with the popup that lists them. That popup's opener
 * is optional, so callers ask CanOpen before OpenAsync, while Collect works without it.
 */
#pragma once

#include "Base/Records/RewardItems.h"
#include "Engine/Injection/Argument.h"
#include "Features/Shop/Fwd.h"
#include "Game/Openers/Details.h"
#include "Game/Rules/Collections/BlockListSortComparer.h"

namespace Nimb::Game {

class StructureBlockTypeAnalyzeService;

// Lists all that is in a package, down to the blocks of its blueprints.
class PackageRewardDetails : public Object {
public:
    PackageRewardDetails(Optional<IPackageRewardListPopupOpener> listOpener, const BlockListSortComparer& order,
                         Network::StructureModelRecordRepo& structures, const StructureBlockTypeAnalyzeService& blocks)
        : _listOpener(listOpener), _order(order), _structures(structures), _blocks(blocks) {}

    bool CanOpen() const { return static_cast<bool>(_listOpener); }
    // Needs CanOpen() to be true, as the opener is used unchecked. Collect has read the rewards
    // before the popup is asked for, so they need not outlive the call.
    Task<> OpenAsync(const RewardItems& rewards) { return _listOpener->OpenAsync(Collect(rewards)); }
    PackageRewardListInputModel Collect(const RewardItems& rewards) const;

private:
    const Optional<IPackageRewardListPopupOpener> _listOpener;
    const BlockListSortComparer& _order;
    Network::StructureModelRecordRepo& _structures;
    const StructureBlockTypeAnalyzeService& _blocks;
};

}
