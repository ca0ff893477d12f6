#include "Data/Tables/GeneralTableContainer.h"

#include "Data/Tables/Blocks/BlockMembershipTable.h"
#include "Data/Tables/Blocks/BlockRichTable.h"
#include "Data/Tables/Collections/CollectingBookRichTable.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

void GeneralTableContainer::InstallBindings(Container& container, BlockTemplateTable& blockTemplates,
                                            BlockCustomColliderTable& blockColliders) {
    container.BindSingle(blockTemplates);
    container.BindSingle(blockColliders);
    container.BindSingle<Data::BlockRichTable>();
    container.BindSingle<Data::BlockMembershipRichTable>();
    container.BindSingle<Data::CollectingBookRichTable>();
    container.BindSingle<GeneralTableContainer>().WithArguments(std::ref(container));
    container.Resolve<GeneralTableContainer>();
}

GeneralTableContainer::GeneralTableContainer(Container& container)
    : GeneralSettings(container.Resolve<Data::GeneralSettings>()),
      ItemTable(container.Resolve<Data::ItemTable>()),
      BlockDetailTable(container.Resolve<Data::BlockDetailTable>()),
      BlockMembershipTable(container.Resolve<Data::BlockMembershipTable>()),
      BlockColorTable(container.Resolve<Data::BlockColorTable>()),
      CollectingBookTable(container.Resolve<Data::CollectingBookTable>()),
      CollectingBookGroupMemberSetTable(container.Resolve<Data::CollectingBookGroupMemberSetTable>()),
      SpecialBlockGachaMachineTabTable(container.Resolve<Data::SpecialBlockGachaMachineTabTable>()),
      SpecialBlockGachaMachineTable(container.Resolve<Data::SpecialBlockGachaMachineTable>()),
      SpecialBlockGachaPoolTable(container.Resolve<Data::SpecialBlockGachaPoolTable>()),
      SeasonCurrencyTable(container.Resolve<Data::SeasonCurrencyTable>()),
      ManagedFeatureTable(container.Resolve<Data::ManagedFeatureTable>()),
      ContentsUnlockFlagTable(container.Resolve<Data::ContentsUnlockFlagTable>()),
      BlockRichTable(container.Resolve<Data::BlockRichTable>()),
      BlockMembershipRichTable(container.Resolve<Data::BlockMembershipRichTable>()),
      CollectingBookRichTable(container.Resolve<Data::CollectingBookRichTable>()) {}

}
