/*
 * Holds what is known of the owner of a city to be rated, as plain values copied from one profile
 * message.
 */
#pragma once

#include <optional>
#include <string>

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/PipoAppearance.h"
#include "Base/Types/CityKeys.h"
#include "Base/Types/LevelKeys.h"
#include "Model/Records/Players/UserSummaries.h"

namespace Nimb::Model {

// Who stands behind a city that is to be rated.
struct CityRatingProfileModel {
    CityRatingSlotIndex SlotIndex;
    Base::Mid Mid;
    std::string Name;
    Base::SerialTag SerialTag;
    std::optional<PipoCostumeAppearance> Mypo;
    Base::CreatorGrade CreatorGrade = Base::CreatorGrade::None;
    Base::CreatorExp CreatorExp;
    int TotalVisitHomeCount = 0;
    int TotalVillageLikeCount = 0;
    // Built from the Mid above, so it must stay declared after it.
    Base::RepresentativeImageKey RepresentativeImageKey;
    std::string RepresentativeImageUrl;
    int ReceiveFollowCount = 0;
    bool AmIFollowingTheUser = false;
    bool AmILikingTheVillage = false;
    HomeAddress Address;

    // The slot comes from the caller and ties the profile to its place in the list of cities.
    CityRatingProfileModel(CityRatingSlotIndex slotIndex, const Protocol::ProtoProfileTypeD& profile);
};

}
