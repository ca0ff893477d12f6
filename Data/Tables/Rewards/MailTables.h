/*
 * Defines the rows of mail presets and of reserved mails, which point to a preset by its key. The
 * two table classes take their rows and keep none, so they offer no lookup.
 */
#pragma once

#include "Base/Records/RewardItems.h"
#include "Base/Types/PipoKeys.h"
#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"

// The server sends these mails. The game only knows what the rows are, since others refer to them.
namespace Nimb::Data {

enum class MailType { Advertisement, Normal };

struct MailPresetInfo {
    MailPresetKey Key;
    Base::PipoPresetKey PipoPresetKey;
    // The type is qualified because the member has the same name and hides it inside the struct.
    // The same goes for the members qualified with Base.
    Data::MailType MailType = Data::MailType::Advertisement;
    int RemainDays = 0;
    std::string EndDateTime;
    bool IsUsingPresetRewardItems = false;
    Base::RewardItems RewardItems;

    static void Describe(Record<MailPresetInfo>& record);
};

struct MailReservedInfo {
    MailReservedKey Key;
    Base::MailPresetKey MailPresetKey;
    int SendHour = 0, RemainMinutes = 0;

    static void Describe(Record<MailReservedInfo>& record);
};

class MailPresetTable {
public:
    using Row = MailPresetInfo;
    explicit MailPresetTable(const std::vector<MailPresetInfo>&) {}
};

class MailReservedTable {
public:
    using Row = MailReservedInfo;
    explicit MailReservedTable(const std::vector<MailReservedInfo>&) {}
};

}
