#pragma once

#include <vector>

#include "Base/Types/Fwd.h"
#include "Engine/Core/Dictionary.h"
#include "Engine/Records/Record.h"

namespace Nimb::Base {

// A dictionary that is stored as two lists of the same length. They are filled before it is written and taken over
// after it was read.
template <class Key, class Value>
class SerializedDictionary : public Dictionary<Key, Value> {
public:
    using Dictionary<Key, Value>::Dictionary;

    static void Describe(Record<SerializedDictionary>& record) {
        using Self = SerializedDictionary;
        record.Field("keyData", &Self::keyData);
        record.Field("valueData", &Self::valueData);
        record.template BeforeWriting<&Self::FillLists>();
        record.template AfterReading<&Self::TakeOverLists>();
    }

private:
    void FillLists() {
        keyData.clear();
        valueData.clear();
        for (const auto& [key, value] : *this) {
            keyData.push_back(key);
            valueData.push_back(value);
        }
    }
    // What stands beyond the shorter list is left out, and the last of equal keys wins.
    void TakeOverLists() {
        this->Clear();
        for (std::size_t i = 0; i < keyData.size() && i < valueData.size(); ++i) this->Set(keyData[i], valueData[i]);
    }

    std::vector<Key> keyData;
    std::vector<Value> valueData;
};

}
