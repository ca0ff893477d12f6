/*
 * Declares names for the showcase code so that headers can hold references and pointers to these
 * types without including their definitions. A source file that calls a member, creates an object
 * or takes its size still needs the full header.
 */
#pragma once

#include "Features/BuildMode/Structures/Fwd.h"
#include "Features/Sharing/Fwd.h"
#include "Framework/Sound/Fwd.h"

namespace Nimb::Base {
// Each name must stand in its real namespace; declared elsewhere it would be a different type.
class RewardGroup;
}
namespace Nimb::Framework {
class FrameRateDynamicThrottleFlag;
}
namespace Nimb::Network {
struct ICityRatingApi;
struct IRepresentativeImageApi;
struct IWorldQueryApi;
}

// How players show their villages to others: in pictures, in films, and for scores.
namespace Nimb::Game {

class AfterTimelapseLongTake;
class CityRatingApiService;
class CityRatingGoToService;
class CityRatingNewDotFlag;
class CityRatingPanelOpener;
class CityRatingResultPanelOpener;
class CleanableSiteFactory;
class FixedBuildingCameraController;
class RepresentativeImageFlowServant;
class RepresentativeImageRepo;
class RepresentativeImageTakeModeStarter;
class RepresentativeImageUploadService;
class TimelapseBlockSpawner;
class TimelapseCalculator;
class TimelapsePlayer;
class UICityRatingBarPresenter;
class UICityRatingFootprintBubblePresenter;
class UICityRatingProgressPresenter;
class UIMypoProfileImageWithNamePresenter;
class UIRepresentativeImage;
class UIRepresentativeImageListBasePresenter;
class UIRepresentativeImageTakePanelPresenter;
struct TakeRepresentativeResult;

}
