#include "Game/Main/SaveHomeStructureSubscriber.h"

#include "Model/Records/Village/VillageRecords.h"
#include "Model/Transactions/Commands/BuildingCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/CellSimpleRepo.h"

namespace Nimb::Game {

SaveHomeStructureSubscriber::SaveHomeStructureSubscriber(TransactionNotifier& notifier, const VillageRecord& village,
                                                         Network::ICellSimpleRepo& cellSimpleRepo)
    : _subscription(notifier.Subscribe<UpdateSegmentStructureCommand>(
          [&village, &cellSimpleRepo](const UpdateSegmentStructureCommand& command) {
              const auto& home = village.SegmentRecordSet.Home;
              if (home && command.SegmentGuid == home->Guid) cellSimpleRepo.Invalidate(village.CellCoord());
          })) {}

}
