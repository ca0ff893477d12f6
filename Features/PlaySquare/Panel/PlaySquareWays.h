#pragma once

#include "Engine/Injection/Argument.h"
#include "Engine/Injection/TypeKey.h"
#include "Features/PlaySquare/Fwd.h"
#include "Game/Openers/Guides.h"
#include "Game/Openers/Ways.h"

namespace Nimb::Game {

// To the square, for those who are to play with others.
class PlaySquareWays : public Object, public IWayProvider {
public:
    using Interfaces = Types<IWayProvider>;
    explicit PlaySquareWays(Later<PlaySquarePanelOpener> square) : _square(square) {}

    std::vector<Way> GetWays() override;

private:
    const Later<PlaySquarePanelOpener> _square;
};

// To one of its tabs, for those who lack what is won there.
class AcquisitionGuideActionProvider_PlaySquare : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;
    explicit AcquisitionGuideActionProvider_PlaySquare(Later<PlaySquarePanelOpener> square) : _square(square) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::PlaySquare; }
    TextKey ActionButtonTextKey() const override;
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    const Later<PlaySquarePanelOpener> _square;
};

}
