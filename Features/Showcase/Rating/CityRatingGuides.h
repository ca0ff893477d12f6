/*
 * Declares the guide's provider for the city rating. It keeps no state of its own: each call to
 * TryGetAction judges afresh from the port, the feature lock and the list, and the opener does the
 * work once the action is run.
 */
#pragma once

#include "Engine/Injection/TypeKey.h"
#include "Features/Showcase/Fwd.h"
#include "Game/Openers/Guides.h"

namespace Nimb::Game {

// Leads those to the rounds who lack what rounds bring.
class AcquisitionGuideActionProvider_CityRating : public Object, public IAcquisitionGuideActionProvider {
public:
    using Interfaces = Types<IAcquisitionGuideActionProvider>;

    AcquisitionGuideActionProvider_CityRating(CityRatingPanelOpener& opener, const Framework::IFeatureLock& featureLock,
                                              const SegmentRecordSet& segments,
                                              const CityRatingRecommendListRecord& list)
        : _opener(opener), _featureLock(featureLock), _segments(segments), _list(list) {}

    AcquisitionGuideType Type() const override { return AcquisitionGuideType::CityRating; }
    TextKey ActionButtonTextKey() const override;
    // Empty when the rating can't be entered now; the entry itself plays no part.
    std::optional<Action> TryGetAction(const AcquisitionGuideEntry& entry) override;

private:
    // Held by reference like the other three, so all of them must live longer than the provider.
    CityRatingPanelOpener& _opener;
    const Framework::IFeatureLock& _featureLock;
    const SegmentRecordSet& _segments;
    const CityRatingRecommendListRecord& _list;
};

}
