/*
 * Replaces the global new and delete to count requests before malloc serves them. Freeing does not
 * lower the count, so compare two readings to measure a stretch of code.
 */
#include "allocations.h"

#include <atomic>
#include <cstdlib>
#include <new>

namespace {
std::atomic<std::size_t> counted = 0;
}

std::size_t tavrelo::allocations() { return counted; }

void* operator new(std::size_t size, const std::nothrow_t&) noexcept {
    counted++;
    // malloc may answer a size of 0 with null, which the throwing form would take for a lack of
    // memory.
    return std::malloc(size ? size : 1);
}
void* operator new(std::size_t size) {
    if (void* place = operator new(size, std::nothrow)) return place;
    throw std::bad_alloc{};
}
void operator delete(void* place) noexcept { std::free(place); }
void operator delete(void* place, std::size_t) noexcept { std::free(place); }
