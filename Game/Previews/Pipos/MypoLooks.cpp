/*
 * Returns a copy of the saved appearance if the record has one, otherwise one built from the
 * default in the settings.
 */
#include "Game/Previews/Pipos/MypoLooks.h"

#include "Data/Tables/Pipos/MypoTables.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

PipoCostumeAppearance GetSavedAppearance(const MypoRecord& mypo, const MypoSettings& settings) {
    if (mypo.PipoCostumeAppearance) return *mypo.PipoCostumeAppearance;
    PipoCostumeAppearance usual;
    usual.Apply(settings.DefaultAppearance);
    return usual;
}

}
