// What lies far behind the road: out of focus, more so the faster one drives.
uniform float u_intensity;

vec4 shaded() {
    vec2 reach = u_intensity * 1.5 * texel();
    return (2.0 * color_at(v_uv) + color_at(v_uv - reach) + color_at(v_uv + reach) +
            color_at(v_uv + vec2(reach.x, -reach.y)) + color_at(v_uv + vec2(-reach.x, reach.y))) / 6.0;
}
