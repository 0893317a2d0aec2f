#pragma once
// Tools for lists, sets and sequences.

#include "engine/base/Random.h"

#include <utility>
#include <vector>

class ListExtensions {
public:
    // From the last one to the first.
    template <class T, class Items>
    static void AddRangeReverse(std::vector<T>& list, const Items& items) {
        list.insert(list.end(), std::rbegin(items), std::rend(items));
    }
    template <class T>
    static void Shuffle(std::vector<T>& list) {
        for (int n = int(list.size()); n > 1; --n)
            std::swap(list[Engine::Random::Range(0, n)], list[n - 1]);
    }
    // Both places count, and must lie in the list in this order; an item alone between them is never found.
    template <class T>
    static bool ContainsWithin(const std::vector<T>& list, const T& item, int startIndex, int endIndex) {
        if (startIndex < 0 || endIndex <= startIndex || endIndex >= int(list.size())) return false;
        const auto end = list.begin() + endIndex + 1;
        return std::find(list.begin() + startIndex, end, item) != end;
    }
};
