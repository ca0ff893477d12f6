/*
 * Declares the three cells that show the subject of an achievement. Each has its own type of key
 * and a callback that takes it, and they share no base class. LoadContents must come before a
 * click, since HandleOnClick passes on what it has stored.
 */
#pragma once

#include <functional>

#include "Base/Types/BlockKeys.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/ShopKeys.h"
#include "Engine/Interface/UIText.h"
#include "Features/LiveOps/Achievements/Fwd.h"
#include "Framework/Looks/Fwd.h"

namespace Nimb::Framework {
class PipelineDefComponent;
class UIContentsLoaderCostume;
class UIContentsLoaderItemInfo;
struct IPipelineSystemFactory;
}
namespace Nimb::Model {
class BlockUnlockInfoRecord;
}

// What an achievement is about, beside what all of their cells show.
namespace Nimb::Game {

class UIAchievementBoardMemberBlockCellPresenter : public Component {
public:
    void LoadContents(const AchievementMemberInfo& info, std::function<void(BlockKey)> onClick);
    // An empty std::function throws std::bad_function_call when called, so the callback given to
    // LoadContents must not be empty. The same holds for the other two cells.
    void HandleOnClick() { _onClick(_blockKey); }
    static void Describe(ComponentRecord<UIAchievementBoardMemberBlockCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _itemInfo;
    // Driven by a bool: whether the block is unlocked.
    Handle<Framework::SimpleFSMController> _unlockedFSMController;
    const BlockUnlockInfoRecord* _blockUnlockInfoRecord = nullptr;
    BlockKey _blockKey;
    std::function<void(BlockKey)> _onClick;
};

class UIAchievementBoardMemberCostumeCellPresenter : public Component {
public:
    void LoadContents(const AchievementMemberInfo& info, std::function<void(CostumeItemKey)> onClick);
    void HandleOnClick() { _onClick(_costumeItemKey); }
    static void Describe(ComponentRecord<UIAchievementBoardMemberCostumeCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderCostume> _costume;
    Handle<UIText> _nameText;
    const CostumeItemTable* _costumeItemTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    // Replaced together with the callback by LoadContents, so a reused cell reports the costume it
    // shows now.
    CostumeItemKey _costumeItemKey;
    std::function<void(CostumeItemKey)> _onClick;
};

// Shows a perk as a portrait. Unlike its two siblings it has no loader to fill: the portrait is
// torn down and built again through the pipeline factory on each load.
class UIAchievementBoardMemberPipoCellPresenter : public Component {
public:
    void LoadContents(const AchievementMemberInfo& info, std::function<void(PerkKey)> onClick);
    void HandleOnClick() { _onClick(_perkKey); }
    static void Describe(ComponentRecord<UIAchievementBoardMemberPipoCellPresenter>& record);

private:
    Handle<Framework::PipelineDefComponent> _portrait;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    PerkKey _perkKey;
    std::function<void(PerkKey)> _onClick;
};

}
