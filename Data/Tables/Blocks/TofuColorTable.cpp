/*
 * Names the fields that block colours are read from, and registers the settings asset that holds
 * the list.
 */
#include "Data/Tables/Blocks/TofuColorTable.h"

#include "Engine/Assets/AssetKind.h"

namespace Nimb::Data {

void TofuColor::Describe(Record<TofuColor>& record) {
    using Self = TofuColor;
    record.Fields<&Self::BlockKey, &Self::ColorIndex>();
}

void TofuColorTable::Describe(Record<TofuColorTable>& record) { record.Fields<&TofuColorTable::Colors>(); }

const RegisterSettings<TofuColorTable> registeredTofuColorTable;

}
