#pragma once

#include <cstddef>
#include <iterator>
#include <type_traits>
#include <utility>

namespace Nimb::Base {

// Walks what a source computes from an index. Lives no longer than the source.
template <class Source, class Value>
class IndexIterator {
public:
    using iterator_category = std::input_iterator_tag;
    using value_type = Value;
    using difference_type = std::ptrdiff_t;
    using reference = Value;
    using pointer = void;

    IndexIterator() = default;
    IndexIterator(const Source* source, int index) : _source(source), _index(index) {}

    Value operator*() const { return _source->At(_index); }
    IndexIterator& operator++() {
        ++_index;
        return *this;
    }
    IndexIterator operator++(int) { return {_source, _index++}; }
    bool operator==(const IndexIterator& other) const { return _index == other._index; }

private:
    const Source* _source = nullptr;
    int _index = 0;
};

// The values that a function gives for 0, 1, 2 and so on, each computed when a loop comes to it.
template <class Function>
class IndexedSequence {
public:
    using value_type = std::invoke_result_t<const Function&, int>;
    using const_iterator = IndexIterator<IndexedSequence, value_type>;

    IndexedSequence(int count, Function at) : _count(count < 0 ? 0 : count), _at(std::move(at)) {}

    value_type At(int index) const { return _at(index); }
    const_iterator begin() const { return {this, 0}; }
    const_iterator end() const { return {this, _count}; }
    std::size_t size() const { return static_cast<std::size_t>(_count); }

private:
    int _count;
    Function _at;
};

}
