/*
 * Joins a Pipo's three rows on the first request and keeps the result, so even const lookups can
 * write to _joined.
 */
#include "Data/Tables/Pipos/PerkPipoRichTable.h"

namespace Nimb::Data {

const PerkPipoRichInfo& PerkPipoRichTable::operator[](PerkKey key) const {
    const auto found = _joined.find(key);
    if (found != _joined.end()) return found->second;
    const PerkPipoDetailInfo& detail = _details[key];
    const PerkPipoTalentInfo* talent = detail.Talent ? &_talents[*detail.Talent] : nullptr;
    // Map entries stay in place as others are added, so the references and Iterate's pointers last
    // while the table does.
    return _joined.try_emplace(key, detail, _fashion[key], talent).first->second;
}

std::vector<const PerkPipoRichInfo*> PerkPipoRichTable::Iterate() const {
    std::vector<const PerkPipoRichInfo*> all;
    for (const PerkPipoDetailInfo& detail : _details) all.push_back(&(*this)[detail.Key]);
    return all;
}

}
