#pragma once

#include "Base/Types/PipoKeys.h"
#include "Data/Tables/ColorRows.h"
#include "Data/Tables/Table.h"
#include "Engine/Core/Vector.h"

// The colours of hair and skin. The crowd in the streets has its own, fewer ones.
namespace Nimb::Data {

struct PipoColorInfo {
    PipoFashionKey Key;
    // For developers.
    std::string Name;
    std::string Icon;
    bool Unlockable = false;
};

struct PipoHairColorRow : PipoColorInfo, DiffuseAmbientPair {
    Color Diffuse() const { return GetDiffuse(); }
    Color Luminance() const { return GetLuminance(); }
    static void Describe(Record<PipoHairColorRow>& record);
};

struct PipoSkinColorRow : PipoColorInfo {
    DiffuseAmbientPair Skin, Mouth;

    Color Diffuse() const { return Skin.GetDiffuse(); }
    Color Luminance() const { return Skin.GetLuminance(); }
    static void Describe(Record<PipoSkinColorRow>& record);
};

// The palettes of a material, in the order of the table.
struct PipoColorArrays {
    std::vector<Vector4> Luminance, Diffuse;
};

// In the order of the keys, so that a colour's index tells its place in the palettes.
template <class Table, class RowType>
class PipoColorTable : public RowList<RowType> {
public:
    explicit PipoColorTable(std::vector<RowType> rows);

    using RowList<RowType>::operator[];
    const RowType& operator[](PipoFashionKey key) const;
    // For a missing key, the bitwise complement of the index that it would have.
    int GetIndex(PipoFashionKey key) const;
    PipoColorArrays CreateColorVec4Arrays() const;

private:
    mutable ErrorRows<Table, PipoFashionKey, RowType> _errorRows;
};

class PipoHairColorTable : public PipoColorTable<PipoHairColorTable, PipoHairColorRow> {
public:
    using PipoColorTable::PipoColorTable;
    static PipoHairColorRow CreateErrorInfo(PipoFashionKey key);
};

class PipoStreetHairColorTable : public PipoHairColorTable {
public:
    using PipoHairColorTable::PipoHairColorTable;
};

class PipoSkinColorTable : public PipoColorTable<PipoSkinColorTable, PipoSkinColorRow> {
public:
    using PipoColorTable::PipoColorTable;
    static PipoSkinColorRow CreateErrorInfo(PipoFashionKey key);
};

class PipoStreetSkinColorTable : public PipoSkinColorTable {
public:
    using PipoSkinColorTable::PipoSkinColorTable;
};

extern template class PipoColorTable<PipoHairColorTable, PipoHairColorRow>;
extern template class PipoColorTable<PipoSkinColorTable, PipoSkinColorRow>;

}
