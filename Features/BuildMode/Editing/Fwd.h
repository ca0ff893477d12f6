#pragma once

#include "Features/BuildMode/Structures/Fwd.h"
#include "Game/Openers/Fwd.h"

namespace Nimb::Data {
class BlockPiecePriceTable;
class ReplacementBlockTable;
struct BlockDetailInfo;
}

namespace Nimb::Network {
class AttractionNameRepo;
struct IAttractionInfoRepo;
}

// What the player does to the structure: tools, undo, what it costs, and how it is saved.
namespace Nimb::Game {

class BlockFavoriteService;
class BlockManipulator;
class BlockSelection;
class BuildMode;
class BuildModeModel;
class BuildModeQuestions;
class EditWheelWidget;
struct EditWheelWidgetEventBus;
struct IBlockPurchaseContext;
struct IBlockUnlockedChecker;
struct IBuildActionMode;
struct IBuildCommandRecorder;
struct IBuildModeAlertProcessor;
struct IBuildModeResultApplier;
struct IBuildModeSaveStateService;
struct IEditWheel;
struct IEditWheelWidgetProvider;
struct IStructureAutoSaveService;

}
