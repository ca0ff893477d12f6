/*
 * Answers which dot each of the three books should show. The bridge panel and the book panel both
 * ask here, so they follow the same rules. The object only keeps references and holds no result,
 * so callers must ask again after a change, and what it refers to must outlive it.
 */
#pragma once

#include "Data/Preferences/NewMarks.h"
#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

class PipoCollectionBookService;

// What waits in the books: green stands for a reward, and comes before what is only new.
class CollectionDots : public Object {
public:
    // Green and New are not both true in what the three methods return. Two false values mean that
    // no dot is shown.
    struct Dots {
        bool Green = false, New = false;
    };

    CollectionDots(const Framework::IFeatureLock& featureLock, const CollectingBookTable& books,
                   const CollectingBookChecker& checker, const PipoCollectionBookService& pipos,
                   const Data::PreferenceCollection& preference, const Data::NewBadgeItemRegistry& newBadges)
        : _featureLock(featureLock),
          _books(books),
          _checker(checker),
          _pipos(pipos),
          _preference(preference),
          _newBadges(newBadges) {}

    Dots OfBlocks() const;
    Dots OfPipos() const;
    Dots OfBadges() const;

private:
    const Framework::IFeatureLock& _featureLock;
    const CollectingBookTable& _books;
    const CollectingBookChecker& _checker;
    const PipoCollectionBookService& _pipos;
    const Data::PreferenceCollection& _preference;
    const Data::NewBadgeItemRegistry& _newBadges;
};

}
