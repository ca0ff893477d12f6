#pragma once

#include "Base/Types/BlockKeys.h"
#include "Engine/Interface/UIText.h"
#include "Game/Flows/Fwd.h"

namespace Nimb::Game {

// A block that the player has got, in a frame for its grade.
class UIBlockUnlockCellPresenter : public Component {
public:
    // An amount of 0 leaves it as it is.
    void LoadContents(BlockKey blockKey, int amount, bool showNewDot);
    void UseRotation(bool useRotation);
    static void Describe(ComponentRecord<UIBlockUnlockCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    Handle<Framework::SimpleFSMController> _simpleFSMController;
    Handle<SceneObject> _newDot;
    // These two may be missing.
    Handle<UIText> _nameText;
    Handle<Framework::UIElementBlockGradeBadge> _gradeBadge;
    Handle<Framework::UIContentsLoaderBlockMesh> _blockIcon;
    const TextRepo* _textRepo = nullptr;
    const BlockDetailTable* _blockDetailTable = nullptr;
};

// The parts of a cell that others fill.
class UIUnlockCell : public Component {
public:
    static void Describe(ComponentRecord<UIUnlockCell>& record);

private:
    Handle<Framework::UIElementImageAsync> _imageAsync;
    Handle<SceneObject> _newBadge;
};

}
