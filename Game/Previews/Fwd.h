/*
 * Declares names only, so that headers can hold handles, pointers and references to these types
 * without including their definitions. Code that calls a member, copies an object or needs its
 * size must include the defining header.
 */
#pragma once

#include "Game/Rules/Fwd.h"
#include "World/Buildings/Fwd.h"

// Buildings, blocks and Pipos in the middle of screens, the labels beside them, and what covers the change of screens.
namespace Nimb::Data {
class PerkPipoRichTable;
}
namespace Nimb::Framework {
class Alert;
class AttractionBuildingPreviewTemplateLoader;
class EffectNextWaitDelayValueBehaviour;
class SlideSoundPlayer;
class SoundPlayer;
struct IBlockTemplateLoader;
struct IPanelExit;
struct IPopupExit;
}
namespace Nimb::Model {
class SegmentRoughHeightCalculator;
}

namespace Nimb::Network {
class AttractionNameRepo;
class StructureModelRecordRepo;
struct IAttractionInfoRepo;
struct ISocialApi;
}

namespace Nimb::Game {

class AnimationEventReceiver;
class BlockListSortComparer;
class BlockPreviewImage;
class BlockPreviewSettings;
class BlockPreviewStage;
class BloomBehaviour;
class BuildModeBlockPlaceEffectCatalog;
class BuildingPictures;
class BuildingPreviewImage;
class BuildingPreviewSettings;
class BuildingPreviewStage;
class EmptySpaceTapHandlerChain;
class GreenEssenceVfxPoolManager;
class ItemAmountChangeNotifier;
class PlayMapTextureRepo;
// A base class must be complete, so BuildingPreviewStage.h includes the header of this one instead
// of relying on the name here.
class PreviewStage;
class SimpleCameraTransform;
class SiteTapHandlerChain;
class SpendItemEffectPlayer;
class SpendSpecialBlockEffectPlayer;
class StructureBlockTypeAnalyzeService;
class UIConstructRewardGainGreenEssencePresenter;
class UIConstructRewardGainVeskMasterExpPresenter;
class UIPlayMapCellBasePresenter;
class UITransitionBehaviour;
class UITransitionPlayer;
// With no underlying type given it is int, so it can already be passed by value. The definition
// must keep int.
enum class AltBlocks;
struct BuildingUnlockConditionSummary;
struct GlobalEffectPoolCollection;
struct IBlockUnlockedChecker;
struct IBuildingUnlockConditionChecker;
struct PlayMapTextureRemoveIgnoreFlag;

}
