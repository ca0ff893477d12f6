/*
 * Finds the sprite and background color that stand for a category and puts them on two images. The
 * component uses its own catalog if it has one, or else the default, and a lookup gives an entry
 * whatever the key, so there is no missing case to handle.
 */
#include "Framework/Widgets/Pipos/UIPerkCategoryIcon.h"

#include <algorithm>

#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Assets/AssetKind.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Framework {

// The key All is answered first, so an entry for it in Entries would not be seen. Among entries
// with the same key the first wins. The reference points into the catalog and ends with it.
const PerkCategoryIconCatalog::Entry& PerkCategoryIconCatalog::operator[](const PerkCategoryKey& key) const {
    if (key == PerkCategoryKey::All) return _all;
    const auto entry = std::ranges::find(Entries, key, &Entry::Key);
    return entry == Entries.end() ? _fallback : *entry;
}

const PerkCategoryIconCatalog& PerkCategoryIconCatalog::Default() {
    // Static, so that the reference outlives the call. Its entries have no sprite and a white
    // background.
    static const PerkCategoryIconCatalog none;
    const auto* found = AssetCatalog::Instance().Find<PerkCategoryIconCatalog>("PerkCategoryIconCatalog");
    return found ? *found : none;
}

void PerkCategoryIconCatalog::Entry::Describe(Record<Entry>& record) {
    using Self = Entry;
    record.Fields<&Self::Key, &Self::Icon, &Self::BackgroundColor>();
}

void PerkCategoryIconCatalog::Describe(Record<PerkCategoryIconCatalog>& record) {
    using Self = PerkCategoryIconCatalog;
    record.Fields<&Self::Entries, &Self::_all, &Self::_fallback>();
}

void UIPerkCategoryIcon::LoadContents(const PerkCategoryKey& key) {
    const auto& catalog = _perkCategoryIconCatalog ? *_perkCategoryIconCatalog : PerkCategoryIconCatalog::Default();
    const PerkCategoryIconCatalog::Entry& entry = catalog[key];
    _backgroundImage->Color = entry.BackgroundColor;
    _iconImage->Sprite = entry.Icon;
}

void UIPerkCategoryIcon::Describe(ComponentRecord<UIPerkCategoryIcon>& record) {
    using Self = UIPerkCategoryIcon;
    record.Fields<&Self::_backgroundImage, &Self::_iconImage>();
    // May stay null, since LoadContents then takes the default catalog.
    record.Field<&Self::_perkCategoryIconCatalog>().With(LeftOut{});
}

namespace {
const RegisterSettings<PerkCategoryIconCatalog> registeredPerkCategoryIconCatalog;
const RegisterComponent<UIPerkCategoryIcon> registeredUIPerkCategoryIcon;
}

}
