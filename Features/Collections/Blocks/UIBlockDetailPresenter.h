/*
 * Declares the view of a single block, which can be loaded again and again for different blocks.
 * Outside code calls LoadContents, and the two HandleOn methods act on whatever was loaded last.
 * The private Show methods each cover one part of the view and read the stored block and options,
 * so none of them may run before the first load.
 */
#pragma once

#include <functional>
#include <optional>
#include <vector>

#include "Base/Types/DayNightPhase.h"
#include "Base/Types/ProgressKeys.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Interface/VertexEffects.h"
#include "Features/Collections/Blocks/BlockDetailPresenterArgs.h"
#include "Features/Collections/Fwd.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Game/Openers/Shops.h"

namespace Nimb::Data {
struct BlockDetailInfo;
}
namespace Nimb::Framework {
class UIElementSameImageGroup;
}
namespace Nimb::Model {
struct ICurrentGameMode;
}

namespace Nimb::Game {

class BlockDetailPopupBySeasonCatalog;

// All about one block, and the way to where the player gets it.
class UIBlockDetailPresenter : public Component {
public:
    using OnClickedAcquireButton = std::function<void(AcquisitionGuideType)>;

    // Bundles what the view reads, so that a single pointer is injected. The members are
    // references: whoever builds this must keep all of them alive as long as the view.
    struct Services {
        const TextRepo& Texts;
        const CollectingBookRichTable& Books;
        const BuildingTable& Buildings;
        const Data::MembershipSettings& Memberships;
        const SpecialBlockInventory& SpecialBlocks;
        const MannequinBlockInventory& Mannequins;
        const IBlockUnlockedChecker& Unlocked;
        const IAcquisitionGuideService& Guides;
        const Model::ICurrentGameMode& Mode;
        GameEventBus& Events;
    };

    // Whoever wants to know is told when the player goes to where he gets the block.
    void LoadContents(const Data::BlockDetailInfo& detailInfo, BlockDetailPresenterArgs args,
                      OnClickedAcquireButton onClickedAcquireButton = {});
    void HandleOnToggleDayNightMode();
    void HandleOnGoToAcquire();
    static void Describe(ComponentRecord<UIBlockDetailPresenter>& record);

private:
    // The states of the controller.
    enum class BlockType { Normal, Special, Unused, Mannequin };

    bool IsUnlocked() const;
    bool IsDay() const;
    void ShowIdentity() const;
    void ShowDescription() const;
    // Not const like the other Show methods, because it stores the guide action for the click that
    // may follow.
    void ShowAcquireInfos();
    void ShowGoToButtons() const;
    void ShowOwned() const;
    std::string GetGuideText() const;
    void ShowStates() const;
    void SetDayNightPhase(DayNightPhase phase);
    // Returns at its first wait when a season must be loaded; by then the view may show another
    // block.
    Task<> ShowSeasonColorsAsync();

    // Pale while the block is locked.
    std::vector<Handle<Graphic>> _targets;
    // Each takes a number: the first a BlockType, the other two 0 or 1 from a bool.
    Handle<Framework::SimpleFSMController> _blockTypeFSMController, _unlockedFSMController, _dayNightFSMController;
    Handle<UIText> _blockNameText, _blockCodeText, _blockType, _unlockAcquireGuideText, _hasAmountText, _completeText,
        _descriptionText;
    Handle<Framework::UIElementBlockGradeBadge> _gradeBadge;
    Handle<SceneObject> _soundIcon, _dayNightButtonRoot, _membershipIcon;
    Handle<SceneObject> _goUnlockCompleteNotiRoot, _goOwnedAmountNotiRoot, _lockAcquireRoot, _lockCoverGo;
    Handle<BlockPreviewImage> _blockPreviewImage;
    Handle<UIImage> _bgImage;
    Handle<GradientEffect> _bgGradient;
    Handle<SceneObjectGroup> _gotoAcquireOtherButtonGroup, _gotoAcquireBuildingButtonGroup;
    Handle<Framework::UIElementSameImageGroup> _gotoImageGroup;
    Handle<Sprite> _gotoCashShopImage, _gotoSpecialBlockGachaShopImage;
    Handle<DayNightCurveProvider> _dayNightCurveProvider;
    const Services* _services = nullptr;

    // Not owned, and null until the first load.
    const Data::BlockDetailInfo* _detailInfo = nullptr;
    BlockDetailPresenterArgs _args;
    // May be empty; it is then skipped and the move goes on.
    OnClickedAcquireButton _onClickedAcquireButton;
    DayNightPhase _currentPhase = DayNightPhase::Day;
    // Empty when there is no way to get the block; the click then does nothing.
    std::optional<AcquisitionGuideAction> _acquisitionGuideAction;
    // The season whose catalog is in _loadedSeasonCatalog. It is emptied by a block whose book has
    // no season, after which the next season block loads anew.
    std::optional<SeasonKey> _activatedSeasonKey;
    Handle<BlockDetailPopupBySeasonCatalog> _loadedSeasonCatalog;
};

}
