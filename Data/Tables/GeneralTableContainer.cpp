/*
 * Fills the container with the caller's block assets and the joined tables, then builds the bundle
 * that refers to them.
 */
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
    container.BindSingle<GeneralTableContainer>();
    // Drops the result, as the call is made to build the bundle now. It has to follow the bindings
    // above.
    container.Resolve<GeneralTableContainer>();
}

}
