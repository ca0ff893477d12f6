/*
 * Declares the opener of the fountain's panel, which is bound to the container through its
 * interface.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Production/Fwd.h"
#include "Game/Openers/Buildings.h"

namespace Nimb::Game {

class CoinFountainDetailPanelOpener : public Object, public ICoinFountainDetailPanelOpener {
public:
    using Interfaces = Types<ICoinFountainDetailPanelOpener>;

    CoinFountainDetailPanelOpener(Framework::PooledPanelOpener& panels, const SegmentRecordSet& segments)
        : _panels(panels), _segments(segments) {}

    // Nothing in a village without a fountain.
    Task<> OpenAsync() override;

private:
    // Kept as references, so both must outlive the opener and an OpenAsync that is still waiting.
    Framework::PooledPanelOpener& _panels;
    const SegmentRecordSet& _segments;
};

}
