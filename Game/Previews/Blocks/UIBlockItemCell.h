#pragma once

#include "Base/Interface/UIMeshRender.h"
#include "Base/Types/BlockKeys.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Elements/UIElementEnoughText.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Fwd.h"

namespace Nimb::Data {
struct BlockDetailInfo;
struct BlockRichInfo;
}

namespace Nimb::Game {

// The player has chosen a block among others.
struct BlockInventoryCellSelectedSignal {
    Base::BlockKey BlockKey;
};

struct BlockCellContents {
    bool Favorite = false;
    bool IsNew = false;
    bool HidePrice = false;
    int Amount = 0;
    // Also of blocks that everybody has without end.
    bool ForceShowAmount = false;
};

// A block in a list: it turns, and signs around it say what is special about it. All cells turn in step. What hangs on
// walls faces the player and bobs. All parts but the mesh are optional.
class UIBlockItemCell : public Component {
public:
    virtual void LoadContents(BlockKey blockKey, const BlockCellContents& contents);
    void SetAmount(int ownAmount, int needAmount, Framework::UIElementAmount::OwnedCount ownedCount);
    void SetMovementEnabled(bool enable) { _movementDisabled = !enable; }
    void SetGrayScale(bool val);
    Base::BlockKey BlockKey() const { return _blockKey; }

    void HandleOnRotationChanged() { ResetBlockMesh(_blockKey); }
    void HandleOnClick();

    void OnUpdate() override;
    static void Describe(ComponentRecord<UIBlockItemCell>& record);

protected:
    virtual void ResetBlockMesh(Base::BlockKey blockKey);
    void ShowSigns(const Data::BlockDetailInfo& detail);
    // False when it is the block that is shown already.
    bool TakeBlock(const Data::BlockDetailInfo& detail);
    void ShowBlock();
    Vector3 OffsetAtRest() const;

    Handle<UIMeshRender> _meshRenderer;
    Vector3 _wallRot{90, 0, 0};
    // Larger blocks are shrunk to these, in metres: in width and depth, and in height.
    float _referenceSize = 4;
    float _referenceHeight = 4;
    Color _normalColor = Color::White;
    Handle<Framework::SimpleFSMController> _isSpecialFSMController;
    const Data::BlockRichTable* _blockRichTable = nullptr;
    Framework::IBlockTemplateLoader* _blockTemplateLoader = nullptr;
    Base::BlockKey _blockKey;
    bool _isWallPart = false;

private:
    void ShowPrice(const Data::BlockDetailInfo& detail, const BlockCellContents& contents);
    void ShowAmount(const Data::BlockDetailInfo& detail, const BlockCellContents& contents);

    bool _movementDisabled = false;
    // In degrees, and degrees in a second.
    float _meshRotationOrigin = 150;
    float _meshRotateSpeed = -60;
    bool _alignCenter = false;
    float _wallFrequency = 3;
    float _wallAmplitude = 0.05f;
    bool _keepWallPosition = false;
    Handle<CanvasGroup> _canvasGroup;
    // Of a special block that the player has none of.
    float _amountZeroAlpha = 0.5f;
    Handle<Framework::UIElementAmount> _amount;
    Handle<Framework::UIElementPrice> _purchasePrice;
    Handle<Framework::UIElementBlockGradeBadge> _blockGradeBadge;
    Handle<UIImage> _newBadge;
    Handle<SceneObject> _goFavorite, _emissiveBadge, _soundBadge, _goMembershipBadge, _grayScale;
    Optional<SignalBus> _signalBus;
};

// A block in the collection book, which also tells its code name and whether the player has it.
class UIBlockCollectionInventoryCell : public UIBlockItemCell {
public:
    void LoadContents(Base::BlockKey blockKey, const BlockCellContents& contents) override;
    static void Describe(ComponentRecord<UIBlockCollectionInventoryCell>& record);

protected:
    void ResetBlockMesh(Base::BlockKey blockKey) override;

private:
    Handle<UIText> _codeName;
    Handle<SceneObject> _isHaveIcon;
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    const IBlockUnlockedChecker* _blockUnlockedChecker = nullptr;
};

}
