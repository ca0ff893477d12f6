#pragma once

#include "Data/Tables/Fwd.h"

namespace Nimb::Data {

// The tables that many screens need, for those who would otherwise ask for each of them.
struct GeneralTableContainer {
    // Binds the tables that are joined from others, and this. Their files are read at once. The shapes and colliders of
    // blocks are assets, which outlive the container.
    static void InstallBindings(Container& container, BlockTemplateTable& blockTemplates,
                                BlockCustomColliderTable& blockColliders);

    const Data::GeneralSettings& GeneralSettings;
    const Data::ItemTable& ItemTable;
    const Data::BlockDetailTable& BlockDetailTable;
    const Data::BlockMembershipTable& BlockMembershipTable;
    const Data::BlockColorTable& BlockColorTable;
    const Data::CollectingBookTable& CollectingBookTable;
    const Data::CollectingBookGroupMemberSetTable& CollectingBookGroupMemberSetTable;
    const Data::SpecialBlockGachaMachineTabTable& SpecialBlockGachaMachineTabTable;
    const Data::SpecialBlockGachaMachineTable& SpecialBlockGachaMachineTable;
    const Data::SpecialBlockGachaPoolTable& SpecialBlockGachaPoolTable;
    const Data::SeasonCurrencyTable& SeasonCurrencyTable;
    const Data::ManagedFeatureTable& ManagedFeatureTable;
    const Data::ContentsUnlockFlagTable& ContentsUnlockFlagTable;
    const Data::BlockRichTable& BlockRichTable;
    const Data::BlockMembershipRichTable& BlockMembershipRichTable;
    const Data::CollectingBookRichTable& CollectingBookRichTable;
};

}
