#pragma once

#include "Features/Collections/Fwd.h"

namespace Nimb::Data {
class PreferenceCollection;
}

namespace Nimb::Game {

class PipoCollectionBookService;

// What waits in the books: green stands for a reward, and comes before what is only new.
class CollectionDots : public Object {
public:
    struct Dots {
        bool Green = false, New = false;
    };

    CollectionDots(const Framework::IFeatureLock& featureLock, const CollectingBookTable& books,
                   const CollectingBookChecker& checker, const PipoCollectionBookService& pipos,
                   const Data::PreferenceCollection& preference)
        : _featureLock(featureLock), _books(books), _checker(checker), _pipos(pipos), _preference(preference) {}

    Dots OfBlocks() const;
    Dots OfPipos() const;

private:
    const Framework::IFeatureLock& _featureLock;
    const CollectingBookTable& _books;
    const CollectingBookChecker& _checker;
    const PipoCollectionBookService& _pipos;
    const Data::PreferenceCollection& _preference;
};

}
