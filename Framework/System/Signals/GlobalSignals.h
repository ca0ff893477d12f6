#pragma once

#include <optional>
#include <string>

#include "Base/Records/CompositeKeys.h"
#include "Base/Records/PipoAppearance.h"
#include "Base/Records/StructureModel.h"
#include "Base/Scenes/DisplaySignals.h"
#include "Base/Types/Amounts.h"
#include "Base/Types/BuildingKeys.h"
#include "Base/Types/ShopTypes.h"
#include "Engine/Tasks/Task.h"
#include "Framework/System/Fwd.h"

// The signals that may be fired and heard from everywhere.
namespace Nimb::Framework {

// What a dialogue can set off.
enum class DialogueEventType { FirstTutorialMode, CityTourPickupPerkPipoPopup, BlueprintBuildHelp, FakeItemGain };

// Whoever shows another amount than the player has, names himself to take that back later.
struct UIBlockPieceOverrideSignal {
    BlockPiece OldValue;
    BlockPiece NewValue;
    Handle<Object> Caller;
};
struct UIBlockPieceOverrideRestoreSignal {
    Handle<Object> Caller;
};
struct SuccessSaveSegmentSignal {
    Base::StructureModel StructureModel;
};
struct SelectedSegmentInPipoMoveInModeSignal {
    std::optional<Base::SegmentGuid> SegmentGuid;
};
struct RequestSpawnPipoMoveInCompleteBubbleSignal {
    Base::PipoAppearance PipoAppearance;
    Base::SegmentGuid SegmentGuid;
};
struct UIUserNameChangeSignal {
    std::string UserName;
};
struct ShakeCurrencyIconSignal {
    UICurrencyType CurrencyType;
};
struct SelectedCollectingBookBlockCellSignal {
    Base::BlockKey BlockKey;
};
struct UpdateBlockUnlockSignal {};
struct UIFootprintChangedSignal {};
struct DialogueEventStartSignal {
    DialogueEventType EventType;
    // Completes when the event is over.
    Engine::Task<> Task;
};
struct UIPostcardBadgeRemovedSignal {};
struct CheckedPipoLevelInShopSignal {
    Base::PerkPipoGuid PerkPipoGuid;
};
struct ExpiredAllVeskPassSignal {};
struct FirstEntryExitSignal {};

namespace GlobalSignalInstaller {

void DeclareSignals(SignalBus& signalBus);

}

}
