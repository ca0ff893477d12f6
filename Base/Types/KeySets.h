/*
 * Gives C++ names to the table keys that code refers to directly, grouped by key type in
 * namespaces. The text in each key is what identifies it, while the C++ name is free to differ, as
 * it does for the social logs. Being inline, each key is one object in the whole program, however
 * many files include it.
 */
#pragma once

#include "Base/Types/PlayerKeys.h"

// Keys of the data tables that the code itself names.
namespace Nimb::Base {

namespace CameraConfigKeys {

// The namespace is needed because MyVillage, VillageExplore and BuildMode are also names of game
// modes. The texts are equal there too, but the key types differ.
inline const CameraConfigKey MyVillage{"MyVillage"};
inline const CameraConfigKey VillageExplore{"VillageExplore"};
inline const CameraConfigKey SegmentFocus{"SegmentFocus"};
inline const CameraConfigKey TutorialPreview{"TutorialPreview"};
inline const CameraConfigKey BuildMode{"BuildMode"};
inline const CameraConfigKey TutorialMode{"TutorialMode"};
inline const CameraConfigKey RepresentativeImage{"RepresentativeImage"};
inline const CameraConfigKey VillageMap{"VillageMap"};
inline const CameraConfigKey FocusDetail{"FocusDetail"};

}

namespace GameModeKeys {

// A mode and a camera configuration with the same text are separate keys, so renaming one does not
// rename the other.
inline const GameModeKey BuildMode{"BuildMode"};
inline const GameModeKey BuildTutorialMode{"BuildTutorialMode"};
inline const GameModeKey BlueprintBuildMode{"BlueprintBuildMode"};
inline const GameModeKey PipoPlacementMode{"PipoPlacementMode"};
inline const GameModeKey CreatorChallengeBuildMode{"CreatorChallengeBuildMode"};
inline const GameModeKey VillageEdit{"VillageEdit"};
inline const GameModeKey PlaceNewBuilding{"PlaceNewBuilding"};
inline const GameModeKey MyVillage{"MyVillage"};
inline const GameModeKey SomeoneVillage{"SomeoneVillage"};
inline const GameModeKey EmptyCell{"EmptyCell"};
inline const GameModeKey VillageExplore{"VillageExplore"};
inline const GameModeKey PipoControlMyVillage{"PipoControlMyVillage"};
inline const GameModeKey PipoControlSomeoneVillage{"PipoControlSomeoneVillage"};
inline const GameModeKey NPCVillage{"NPCVillage"};
inline const GameModeKey UnknownWaiting{"UnknownWaiting"};
inline const GameModeKey RepresentativeImageTakeMode{"RepresentativeImageTakeMode"};
inline const GameModeKey FirstEntry{"FirstEntry"};
inline const GameModeKey CityRating{"CityRating"};
inline const GameModeKey CityTour{"CityTour"};
inline const GameModeKey MultiPlay{"MultiPlay"};
inline const GameModeKey PlayMapEditor{"PlayMapEditor"};

}

// The steps that new players are seen to take.
namespace FunnelLogKeys {

// The steps come in pairs of Begin and End. A renamed text would count as a different step from
// the one logged before.
inline const FunnelLogKey BeginMypoAndNameSet{"BeginMypoAndNameSet"};
inline const FunnelLogKey EndMypoAndNameSet{"EndMypoAndNameSet"};
inline const FunnelLogKey BeginIntroMovie{"BeginIntroMovie"};
inline const FunnelLogKey EndIntroMovie{"EndIntroMovie"};
inline const FunnelLogKey BeginEarthRestoreCenterBuild{"BeginEarthRestoreCenterBuild"};
inline const FunnelLogKey EndEarthRestoreCenterBuild{"EndEarthRestoreCenterBuild"};

}

namespace SocialLogTypeKeys {

// The texts carry a SocialLog prefix that the C++ names leave out, so a search for the text will
// not lead to the uses of the key.
inline const SocialLogTypeKey LikeMyCity{"SocialLogLikeMyCity"};
inline const SocialLogTypeKey LikeMyBlueprint{"SocialLogLikeMyBlueprint"};
// Here the text differs in more than the prefix, so it cannot be worked out from the C++ name.
inline const SocialLogTypeKey VoteMyCity{"SocialLogTopCitySelectedByCityRating"};

}

}
