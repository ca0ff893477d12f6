#pragma once

#include <string>
#include <vector>

#include "Base/Types/PlayerTypes.h"
#include "Data/Texts/InputWeight.h"
#include "Features/Profiles/Fwd.h"

namespace Nimb::Data {
class PathTranslator;
}

namespace Nimb::Game {

// Proposes names out of a list that comes with the game's data, for each language its own.
class UserNameRandomGenerator {
public:
    UserNameRandomGenerator(InputWeightValidator validator, NimbLanguage language,
                            const Data::PathTranslator& pathTranslator);

    // Empty when there is no name of the right length.
    std::string Generate() const;

private:
    std::vector<std::string> _names;
};

}
