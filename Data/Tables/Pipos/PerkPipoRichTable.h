#pragma once

#include "Data/Tables/Pipos/PerkPipoTables.h"

namespace Nimb::Data {

// All that the tables hold of a Pipo.
struct PerkPipoRichInfo {
    const PerkPipoDetailInfo& Detail;
    const PerkPipoFashionInfo& Fashion;
    // Null for a Pipo without one.
    const PerkPipoTalentInfo* Talent;

    PerkKey Key() const { return Detail.Key; }
};

// Joins the rows when they are first asked for. The tables log what they miss.
class PerkPipoRichTable {
public:
    PerkPipoRichTable(const PerkPipoDetailTable& details, const PerkPipoFashionTable& fashion,
                      const PerkPipoTalentTable& talents)
        : _details(details), _fashion(fashion), _talents(talents) {}

    const PerkPipoRichInfo& operator[](PerkKey key) const;
    std::vector<const PerkPipoRichInfo*> Iterate() const;

private:
    const PerkPipoDetailTable& _details;
    const PerkPipoFashionTable& _fashion;
    const PerkPipoTalentTable& _talents;
    mutable std::unordered_map<PerkKey, PerkPipoRichInfo> _joined;
};

}
