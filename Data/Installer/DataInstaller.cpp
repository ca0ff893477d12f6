/*
 * Fills a container with the bindings of the data layer by calling one installer after another. It
 * keeps nothing itself: the text repository, the table loader and the two block tables go by
 * reference to the installers that take them, while the others get the container alone.
 */
#include "Data/Installer/DataInstaller.h"

#include "Data/Preferences/UserPreferenceIO.h"
#include "Data/Preferences/UserPreferenceInstaller.h"
#include "Data/Tables/GeneralTableContainer.h"
#include "Data/Tables/Rewards/RewardItemDetails.h"
#include "Data/Tables/TableInstaller.h"
#include "Data/Texts/TextInstaller.h"

namespace Nimb::Data {

void DataInstaller::InstallBindings(Container& container, TextRepo& textRepo, ITableLoader& tableLoader,
                                    BlockTemplateTable& blockTemplates, BlockCustomColliderTable& blockColliders) {
    TextInstaller::InstallBindings(container, textRepo);
    TableInstaller::InstallBindings(container, tableLoader);
    JoinedTableInstaller::InstallBindings(container);
    GeneralTableContainer::InstallBindings(container, blockTemplates, blockColliders);
    RewardItemDetails::InstallBindings(container);
    UserPreferenceInstaller::InstallBindings(container);
    UserPreferenceIOInstaller::InstallBindings(container);
}

}
