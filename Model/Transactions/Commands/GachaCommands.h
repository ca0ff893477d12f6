/*
 * Carries two changes about special block draws as plain data: the daily limit record of one
 * machine, and whether the tutorial draw is complete.
 */
#pragma once

#include "Model/Records/Shops/SpecialBlockGachaRecords.h"
#include "Model/Transactions/Command.h"

// Draws of special blocks.
namespace Nimb::Model {

struct UpdateSpecialBlockGachaDailyLimitCommand : ICommand {
    explicit UpdateSpecialBlockGachaDailyLimitCommand(const Protocol::ProtoGachaSpecialBlockMachineInfo& info)
        : NewRecord(info) {}
    // The key is read from the record, as the command keeps no other copy.
    std::string ToString() const { return NewRecord.MachineKey.ToString(); }
    SpecialBlockGachaDailyLimitRecord NewRecord;
};
struct UpdateSpecialBlockTutorialGachaFlagCommand : ICommand {
    explicit UpdateSpecialBlockTutorialGachaFlagCommand(bool isComplete) : IsCompleteTutorialGacha(isComplete) {}
    bool IsCompleteTutorialGacha;
};

}
